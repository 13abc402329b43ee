/*
 * Checks the scripts of the stories and writes one JSON file for each scene and language.
 * PackStories gathers asset paths, fox texts and scene ids, adds the shared macros to each script,
 * and picks out one language. A Rehearsal then declares the script's objects and walks its steps,
 * expanding macros, and throws at the first thing that doesn't fit. A script is written only after
 * its rehearsal. Scene ids are crossed off as their scripts turn up, and one left over is a
 * Mistake too.
 */
#include "Tools/Pack/Stories.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/ParallelPastSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/Story/Script/AdvDeclaration.h"
#include "Scripts/Story/Script/AdvMacro.h"
#include "Tools/Pack/ForEachRow.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/StoryFaces.h"

namespace Pack {

namespace {

using Engine::Format;
using Engine::JsonValue;
using Morvek::AdvDeclaration;
using Morvek::AdvEntry;
using Morvek::AdvMacro;
using Morvek::AdvScriptError;
using Type = Morvek::AdvObjectType;
using Names = std::set<std::string, std::less<>>;

// An action or an effect: which fields of its entries name objects, of what kinds, and what else they need.
struct Usage {
    // Not unique: an action has one row for each of its fields that can name an object.
    std::string_view name;
    std::string_view field;
    // The object named must have been declared as one of these.
    std::vector<Type> kinds;
    // Must be there whatever else the entry holds; a field that may be left out is not listed.
    std::vector<std::string_view> required = {};
};

const std::vector<Type> FADED {Type::Background, Type::Belt, Type::Sword, Type::Window, Type::Fade, Type::GameObject};

// The rows of one name are checked together. "message_play" must have a window and a text, while
// its sword and voice are looked at only if given.
const Usage USAGES[] {
    {"fadein", "key", FADED, {"key", "duration"}},
    {"fadeout", "key", FADED, {"key", "duration"}},
    {"move", "key", {Type::Background, Type::Belt, Type::Sword, Type::GameObject}, {"key", "duration"}},
    {"scale", "key", {Type::Background, Type::GameObject}, {"key", "duration"}},
    {"shake", "key", {Type::Background, Type::Sword, Type::GameObject}, {"key", "duration"}},
    {"order", "key", {Type::Sword}, {"key", "value"}},
    {"active", "key", {Type::Background, Type::GameObject, Type::Effect}, {"key", "value"}},
    {"voice_play", "key", {Type::Voice}, {"key"}},
    {"se_play", "key", {Type::Se}, {"key"}},
    {"bgm_start", "key", {Type::Bgm}, {"key"}},
    {"message_clear", "key", {Type::Window}, {"key"}},
    {"movie_play", "key", {Type::Movie}, {"key"}},
    {"message_play", "window_key", {Type::Window}, {"window_key", "text"}},
    {"message_play", "sword_key", {Type::Sword}},
    {"message_play", "voice_key", {Type::Voice}},
    {"fox", "", {}, {"master"}},
    {"fade_color", "key", {Type::Sword, Type::Background}, {"key", "color_r", "color_g", "color_b", "duration"}},
    {"raid_battle", "key", {Type::Effect}, {"key"}},
    {"research_opening_start", "character_window_1", {Type::Effect}, {"character_window_1"}},
    {"research_opening_start", "character_window_2", {Type::Effect}},
    {"research_opening_noise", "", {}},
    {"research_opening_finish", "", {}},
    {"finale_staff_roll", "key", {Type::Effect}, {"key", "data"}},
    {"event_action", "", {}},
};

// Wherever {"ja": ..., "en": ..., "zhtw": ...} stands, one of the three takes its place.
JsonValue translated(const JsonValue& inValue, std::string_view inLanguage)
{
    // The first language marks such an object, which is replaced whole and not searched further.
    // In "en", {"text": {"ja": "A", "en": "B"}} becomes {"text": "B"}.
    if (inValue.Contains(LANGUAGES[0]))
        return AdvEntry(inValue).Value(inLanguage);
    JsonValue::List elements;
    for (const JsonValue& element : inValue.Elements())
        elements.push_back(translated(element, inLanguage));
    JsonValue::Members members;
    for (const auto& [key, value] : inValue.Entries())
        members.emplace_back(key, translated(value, inLanguage));
    if (inValue.IsList())
        return JsonValue(std::move(elements));
    // What is neither list nor object, such as a number, stays as it is.
    return inValue.IsObject() ? JsonValue(std::move(members)) : inValue;
}

// Goes through a script as its player would, whatever the scene.
class Rehearsal {
public:
    // The path and text sets are kept as references, so they must outlive the rehearsal.
    Rehearsal(const JsonValue& inScript, std::string_view inLanguage, const Names& inAssetPaths,
              const Names& inFoxTexts)
        : m_script(inScript), m_language(inLanguage), m_assetPaths(inAssetPaths), m_foxTexts(inFoxTexts)
    {
    }

    void Run()
    {
        // Goes first, because use() looks up each object that a step names among those declared
        // here.
        for (const JsonValue& declaration : m_script.List("objects"))
            declare(declaration);
        runSteps(m_script.List("initialize"), {});
        runSteps(m_script.List("play"), {});
    }

private:
    void declare(AdvDeclaration inDeclaration)
    {
        // The type is tested before it is dereferenced. emplace leaves an earlier entry alone and
        // reports false, which is how a second declaration of a key shows.
        if (!inDeclaration.Type() || !m_objects.emplace(inDeclaration.Key(), *inDeclaration.Type()).second)
            throw AdvScriptError(Format("\"{}\" has an unknown type, or is declared twice", inDeclaration.Key()));
        // These have no file to look for, but their keys are noted by now and steps can name them.
        if (inDeclaration.Type() == Type::Fade || (inDeclaration.IsRoom() && !inDeclaration.Has("file_name")))
            return;
        // The packer has no current language, which is part of a movie's path.
        const std::string path = inDeclaration.Type() == Type::Movie
            ? Format("Morvek/Movies/{}/Recollections/{}.bytes", m_language, inDeclaration.MovieName())
            : inDeclaration.AssetPath();
        // The set holds paths from "Assets/" on, while declarations leave that out.
        if (!m_assetPaths.contains("Assets/" + path))
            throw AdvScriptError(Format("there is no {}", path));
    }

    // Calls itself for the steps of a macro. inCallers names the macros that these steps stand
    // within, and is empty for the script's own steps.
    void runSteps(const JsonValue::List& inSteps, const AdvMacro::Callers& inCallers)
    {
        for (const AdvEntry step : inSteps) {
            for (const AdvMacro::Call& call : AdvMacro::CallsOf(step)) {
                if (!m_script.Json()["macro"].Contains(call.Name))
                    throw AdvScriptError(Format("there is no macro \"{}\"", call.Name));
                // A copy, so that the name is seen by the steps within this macro and not by the
                // calls beside it.
                AdvMacro::Callers callers = inCallers;
                callers.push_back(call.Name);
                runSteps(AdvMacro::Expand(m_script, call, inCallers).Elements(), callers);
            }
            // The macros of a step have been gone through by now; runAction passes over their
            // "macro:" entries.
            for (const auto& [name, value] : step.Json().Entries())
                runAction(step, name, value);
        }
    }

    void runAction(AdvEntry inStep, const std::string& inName, const JsonValue& inValue)
    {
        // The number isn't used; reading it is the check.
        if (inName == "interval")
            inStep.Number(inName);
        if (inName == "interval" || inName == "click_wait" || inName == "bgm_stop" || inName.starts_with("macro:"))
            return;
        // A single entry is treated as a list of one. An effect is looked up by its "type", as its
        // own name is just "effect".
        for (const AdvEntry entry : inValue.IsList() ? inValue.Elements() : JsonValue::List {inValue})
            use(inName == "effect" ? entry.Text("type") : inName, entry);
        for (const JsonValue& fileName : inValue["master"].Elements()) {
            if (!m_foxTexts.contains(fileName.ToText()))
                throw AdvScriptError(Format("the fox has no text {}", fileName.ToText()));
        }
    }

    void use(const std::string& inName, AdvEntry inEntry) const
    {
        if (!Engine::Contains(USAGES, inName, &Usage::name))
            throw AdvScriptError(Format("there is no action or effect \"{}\"", inName));
        if (inEntry.Has("ease_type") && !inEntry.GetEaseType())
            throw AdvScriptError(Format("there is no ease \"{}\"", inEntry.Text("ease_type")));
        // Each may be missing; the values are read for the check and dropped.
        for (const char* number : {"duration", "alpha", "pos_x", "pos_y", "x", "y", "strength", "wait_duration"})
            inEntry.NumberIfAny(number);
        // Doesn't stop at the first match, as a name can have several rows.
        for (const Usage& usage : USAGES) {
            if (usage.name != inName)
                continue;
            // Reads the value for the sake of the check; the result is dropped.
            for (const std::string_view key : usage.required)
                inEntry.Value(key);
            if (!inEntry.Has(usage.field))
                continue;
            const auto object = Engine::Find(m_objects, inEntry.Text(usage.field));
            // A key that was never declared and one of the wrong kind fail alike: "order" on a
            // Background is refused, for it takes a Sword.
            if (!object || !Engine::Contains(usage.kinds, *object))
                throw AdvScriptError(
                    Format("\"{}\" is nothing that \"{}\" can use", inEntry.Text(usage.field), inName));
        }
    }

    AdvEntry m_script;
    std::string_view m_language;
    const Names& m_assetPaths;
    const Names& m_foxTexts;
    std::map<std::string, Type> m_objects;
};

// Parses the file and hands it to inReader, and turns a failure of either into a Mistake that
// names the file. The plain auto return matters: std::identity gives back a reference to the
// parsed temporary, and auto makes a value of it before it is gone.
auto readJson(const std::filesystem::path& inFile, auto inReader)
{
    try {
        return inReader(JsonValue::Parse(Engine::Files::ReadText(inFile)));
    } catch (const std::exception& failure) {
        throw Mistake(inFile, 0, failure.what());
    }
}

}

void PackStories(const std::vector<Asset>& inAssets, const Workplace& inPlace)
{
    Names assetPaths, foxTexts;
    for (const Asset& asset : inAssets)
        assetPaths.insert(asset.file.path);
    ForEachRow<Morvek::EventFoxTextMasterTable>(inPlace, [&](auto& row) { foxTexts.emplace(row.FileName); });
    // A set, so a scene that several tables name needs one script.
    std::set<int> sceneIds;
    const auto note = [&sceneIds](auto& row) { sceneIds.insert(row.SceneId); };
    ForEachRow<Morvek::SceneMasterTable>(inPlace, note);
    ForEachRow<Morvek::EventSceneDetailMasterTable>(inPlace, note);
    ForEachRow<Morvek::StorySceneMasterTable>(inPlace, note);
    ForEachRow<Morvek::ParallelPastSceneDetailMasterTable>(inPlace, note);
    const JsonValue sharedMacros = readJson(inPlace.At("Stories/Macros.json"), std::identity());

    for (const std::filesystem::path& file : Engine::Files::List(inPlace.At("Stories/Scenes"))) {
        const std::string name = file.stem(); // "20001-TheLordArrives"
        // atoi stops at the first character that is no digit: "20001-TheLordArrives" gives 20001.
        // A name that starts with no number gives 0.
        const int id = std::atoi(name.c_str());
        // Both looks the scene up and crosses it off, so a second script with the same number
        // fails here.
        if (sceneIds.erase(id) == 0)
            throw Mistake(file, 0, Format("no scene table has a row {}, or it has a script already", id));
        JsonValue source = readJson(file, WithFaces);
        // Copied for each scene, so that its own macros, set after the shared ones, don't reach
        // the next scene.
        JsonValue macros = sharedMacros;
        for (const auto& [macro, body] : source["macro"].Entries())
            macros.Set(macro, body);
        source.Set("macro", std::move(macros));
        for (const std::string_view language : LANGUAGES) {
            try {
                // Comes before the rehearsal, which therefore sees the very script that is
                // written, with one text where the source has several.
                const JsonValue script = translated(source, language);
                Rehearsal(script, language, assetPaths, foxTexts).Run();
                WriteIfChanged(inPlace.output / Format("stories/{}/{}.json", language, id),
                               Engine::AsBytes(script.Write()));
            } catch (const std::exception& failure) {
                // Errors from the rehearsal don't say which file they are about. Scripts written
                // before this one stay in the output.
                throw Mistake(file, 0, failure.what());
            }
        }
    }
    // What is left has no script. The set is sorted, so the lowest id is named.
    if (!sceneIds.empty())
        throw Mistake(inPlace.At("Stories/Scenes"), 0, Format("scene {} has no script", *sceneIds.begin()));
}

// Gathers the faces of the scene scripts; one that several scripts share stands in the set once.
// The parsed JSON is gone when readJson returns, so the string_views must point at something that
// lives longer.
std::set<std::pair<int, std::string_view>> FacesInStories(const Workplace& inPlace)
{
    std::set<std::pair<int, std::string_view>> faces;
    for (const std::filesystem::path& file : Engine::Files::List(inPlace.At("Stories/Scenes")))
        faces.merge(readJson(file, FacesIn));
    return faces;
}

}
