/*
 * Goes through a story script twice to give its figures faces. Staging first collects the actors
 * from "objects" and reads the whole of "play", noting which face goes with which line and which
 * faces each actor needs. Run then writes the script anew: objects once for each face, and
 * exchange steps before the lines where the face changes. Between the two, Actor::face is the
 * shared state: it says which figure an actor's name stands for at that moment, so the steps must
 * be written in their order. Faces gives out the sets from the first pass alone.
 */
#include "Tools/Pack/StoryFaces.h"

#include "Engine/Core/Ranges.h"

namespace Pack {

using Engine::JsonValue;

namespace {

// This and the poses in FACES are literals, so the views that actors keep and FacesIn returns stay
// valid when the script is gone.
constexpr std::string_view NORMAL = "Normal";
// The poses that go with the names of voices. With any other he looks as always.
constexpr std::pair<std::string_view, std::string_view> FACES[] {
    {"calm", NORMAL},       {"ask", "Ask"},       {"sigh", "Sigh"},   {"surprise", "Surprise"},
    {"resolve", "Resolve"}, {"sorrow", "Sorrow"}, {"laugh", "Laugh"}, {"cheer", "Laugh"},
};
// Where a script names a figure.
constexpr std::string_view REFERENCES[] {"key", "who", "to", "sword_key"};

std::optional<std::string_view> faceWith(std::string_view inVoice)
{
    for (const auto& [voice, pose] : FACES) {
        if (voice == inVoice)
            return pose;
    }
    return {};
}

// Takes the name of a voice, not of a pose: "cheer" gives Laugh, but "Laugh" itself throws. A
// voice's file may be called anything, while a face written into a line must be known.
std::string_view faceNamed(const std::string& inName)
{
    if (const auto face = faceWith(inName))
        return *face;
    throw std::out_of_range(Engine::Format("there is no face \"{}\"", inName));
}

struct Actor {
    std::string key;
    int swordId = 0;
    std::string_view face = NORMAL; // that he shows now
    // Those he needs in the whole script, without doubles, so that each gives one figure.
    std::set<std::string_view> faces;

    // With the key "guard" this is "guard" for the normal face and "guard Sigh" for Sigh.
    // Declarations and steps both take the name from here, so that they match.
    std::string Figure() const { return face == NORMAL ? key : Engine::Format("{} {}", key, face); }
};

// Goes through a script as it will be played.
class Staging {
public:
    explicit Staging(const JsonValue& inScript) : m_script(inScript), m_steps(inScript["play"].Elements())
    {
        // A sword with a talk_type of its own is no actor: it keeps that picture and its key, and
        // Faces doesn't tell of it.
        for (const JsonValue& object : m_script["objects"].Elements()) {
            const bool isCastByServer = object["is_secretary"].Flag() || object["is_companion"].Flag();
            if (object["type"].Text() == "sword" && !object.Contains("talk_type") && !isCastByServer)
                m_actors.push_back({.key = object["key"].Text(), .swordId = object["sword_id"].Int()});
        }
        // Must come last: the lines point into m_actors, which mustn't grow from here on.
        findLines();
    }

    JsonValue Run()
    {
        JsonValue script = m_script;
        script.Set("objects", declarations());
        JsonValue::List initialize, play;
        // A step that lets an actor stand is written once for each of his faces, any other step
        // once.
        for (const JsonValue& step : m_script["initialize"].Elements())
            forEachFace(actorOf(step["macro:stand"]["who"]), [&] { stage(step, initialize, true); });
        // Counts the script's own steps, as m_lines does; the exchanges that turn adds to play
        // don't shift it.
        for (size_t i = 0; i < m_steps.size(); ++i) {
            // The speaker turns first, so that his line is already written with the new figure.
            // Who enters takes the face of his next line without an exchange, as the entrance
            // itself brings that figure.
            if (const auto line = Engine::Find(m_lines, i))
                turn(*line->actor, line->face, play);
            else if (Actor* const actor = actorOf(m_steps[i]["macro:enter"]["who"]))
                actor->face = nextFaceOf(*actor, i);
            stage(m_steps[i], play, false);
        }
        script.Set("initialize", JsonValue(std::move(initialize)));
        script.Set("play", JsonValue(std::move(play)));
        return script;
    }

    std::set<std::pair<int, std::string_view>> Faces() const
    {
        std::set<std::pair<int, std::string_view>> faces;
        for (const Actor& actor : m_actors) {
            for (const std::string_view face : actor.faces)
                faces.emplace(actor.swordId, face);
        }
        return faces;
    }

private:
    struct Line {
        Actor* actor;
        std::string_view face;
    };

    Actor* actorOf(const JsonValue& inKey) { return Engine::Find(m_actors, inKey.Text(), &Actor::key); }

    void findLines()
    {
        std::map<int, std::string_view> voices; // the face of each sword's last one
        for (size_t i = 0; i < m_steps.size(); ++i) {
            // Voices are read before the lines of the same step, so a line gets the one that
            // sounds with it. A file name that is no face sets him back to Normal.
            for (const JsonValue& voice : m_steps[i]["voice_play"].Elements()) {
                const JsonValue& declaration = objectOf(voice["key"].Text());
                voices[declaration["sword_id"].Int()] = faceWith(declaration["file_name"].Text()).value_or(NORMAL);
            }
            for (const auto& [action, variables] : m_steps[i].Entries()) {
                Actor* const actor = variables.Contains("text") ? actorOf(variables["who"]) : nullptr;
                if (!actor)
                    continue;
                // A reference, so that a line's own face also holds for his lines after it. The
                // voice "sigh", a line, a line with the face "laugh" and another line give Sigh,
                // Laugh, Laugh.
                std::string_view& face = voices.try_emplace(actor->swordId, NORMAL).first->second;
                if (variables.Contains("face"))
                    face = faceNamed(variables["face"].Text());
                actor->faces.insert(face);
                // For a step with several lines, emplace keeps the first, and for that one the
                // figure turns.
                m_lines.emplace(i, Line {actor, face});
            }
        }
        for (Actor& actor : m_actors) {
            // He shows the face of his first line from the beginning. Without a line he stays
            // Normal, so his set has at least one face and he doesn't vanish from the objects.
            actor.face = nextFaceOf(actor, 0);
            actor.faces.insert(actor.face);
        }
    }

    const JsonValue& objectOf(std::string_view inKey) const
    {
        // Static, so that the reference returned for an unknown key outlives the call.
        static const JsonValue NONE;
        const JsonValue::List& objects = m_script["objects"].Elements();
        const auto object = Engine::Find(objects, inKey, [](const JsonValue& each) { return each["key"].Text(); });
        return object ? *object : NONE;
    }

    // The line of inStep itself counts. With lines at steps 3 and 8, step 5 finds the one at 8;
    // after the last he keeps the face he has.
    std::string_view nextFaceOf(const Actor& inActor, size_t inStep) const
    {
        const auto line = std::find_if(m_lines.lower_bound(inStep), m_lines.end(),
                                       [&](const auto& each) { return each.second.actor == &inActor; });
        return line == m_lines.end() ? inActor.face : line->second.face;
    }

    JsonValue declarations()
    {
        JsonValue::List objects;
        for (const JsonValue& object : m_script["objects"].Elements()) {
            Actor* const actor = actorOf(object["key"]);
            // An actor "guard" with Ask and Normal becomes two objects: "guard Ask" with the
            // talk_type Ask, and "guard" without one.
            forEachFace(actor, [&] {
                objects.push_back(withFigures(object));
                if (actor && actor->face != NORMAL)
                    objects.back().Set("talk_type", actor->face);
            });
        }
        return JsonValue(std::move(objects));
    }

    static void turn(Actor& ioActor, std::string_view inFace, JsonValue::List& ioSteps)
    {
        if (ioActor.face == inFace)
            return;
        const auto figure = [&] {
            JsonValue entry;
            entry.Set("key", ioActor.Figure());
            entry.Set("duration", 0);
            return JsonValue(JsonValue::List {std::move(entry)});
        };
        JsonValue step;
        step.Set("fadeout", figure());
        // Must stand between the two calls: figure() reads the face when it is called, so the old
        // one fades out and the new one in, within one step and no time.
        ioActor.face = inFace;
        step.Set("fadein", figure());
        ioSteps.push_back(std::move(step));
    }

    // What places a figure is done to all his faces, so that the next one stands where the last one did.
    void stage(const JsonValue& inStep, JsonValue::List& ioSteps, bool inIsForAllFaces)
    {
        JsonValue step = inStep;
        for (const auto& [action, value] : inStep.Entries()) {
            if (!value.IsList()) {
                step.Set(action, withFigures(value));
                continue;
            }
            JsonValue::List entries;
            for (const JsonValue& entry : value.Elements()) {
                const bool isForAll = inIsForAllFaces || action == "move";
                forEachFace(isForAll ? actorOf(entry["key"]) : nullptr, [&] { entries.push_back(withFigures(entry)); });
            }
            step.Set(action, JsonValue(std::move(entries)));
        }
        ioSteps.push_back(std::move(step));
    }

    // Once for nobody.
    static void forEachFace(Actor* ioActor, const std::function<void()>& inDo)
    {
        if (!ioActor)
            return inDo();
        // Figure() goes by the face, so each is put on for one call, and the one he really shows
        // is put back at the end.
        const std::string_view shown = ioActor->face;
        for (const std::string_view face : ioActor->faces) {
            ioActor->face = face;
            inDo();
        }
        ioActor->face = shown;
    }

    JsonValue withFigures(const JsonValue& inEntry)
    {
        JsonValue entry = inEntry;
        entry.Remove("face"); // a macro knows all its variables
        for (const std::string_view reference : REFERENCES) {
            if (const Actor* const actor = actorOf(inEntry[reference]))
                entry.Set(reference, actor->Figure());
        }
        return entry;
    }

    // Both refer to the caller's script, which must live as long as this object.
    const JsonValue& m_script;
    const JsonValue::List& m_steps;
    std::vector<Actor> m_actors;
    std::map<size_t, Line> m_lines; // by their steps
};

}

JsonValue WithFaces(const JsonValue& inScript) { return Staging(inScript).Run(); }
std::set<std::pair<int, std::string_view>> FacesIn(const JsonValue& inScript) { return Staging(inScript).Faces(); }

}
