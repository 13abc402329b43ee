/*
 * Turns the text of a clip into tracks of timed keys and a sorted list of events, and samples them
 * onto a tree of game objects. Parse hands each part between commas to readPart, which makes an
 * event, one track, or three tracks for a colour. AnimationPose gathers values through Add, with
 * one slot for each path and property, and writes them in Apply, which also restores what is no
 * longer moved. CallAnimationEvents works apart from the pose, on a span of time.
 */
#include "Engine/Animation/AnimationClip.h"

#include "Engine/Animation/AnimatedProperty.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/AnimatedLooks.h"
#include "Engine/Views/NamedColors.h"
#include "Engine/Views/ViewText.h"

namespace Engine {

namespace {

constexpr std::string_view COLOR = "color", SPRITE = "sprite";

// The underscore is the only test, so any such name is accepted while parsing.
bool isOfMaterial(std::string_view inProperty) { return inProperty.starts_with('_'); }

// A colour or a sprite is kept in its list, and its place there is the key's value. None for a word that is no value.
std::optional<float> readValue(std::string_view inWord, const AssetReferences& inReferences,
                               AnimationClip::Track& ioTrack, std::vector<Color>& ioColors)
{
    if (ioTrack.propertyName == COLOR) {
        const std::optional<Color> color = NamedColors::Parse(inWord, inReferences);
        if (!color)
            return {};
        // With "color White Crimson" the keys hold 0 and 1. addColorTracks replaces these places
        // by the channels' values.
        ioColors.push_back(*color);
        return float(ioColors.size() - 1);
    }
    if (ioTrack.propertyName != SPRITE)
        return Strings::ToFloat(inWord);
    auto* const sprite = inReferences.Get<Sprite>(inWord);
    if (!sprite)
        return {};
    ioTrack.sprites.push_back(sprite);
    return float(ioTrack.sprites.size() - 1);
}

AssetKinds::Make readClip(AssetFile inFile)
{
    std::string text;
    for (const ViewLine& line : ReadViewLines(AsText(inFile.bytes), inFile.path))
        text += Format("{} {} ", line.type, line.rest);
    // The function takes its own copy of the text, because the references it needs are only handed
    // in when it is called.
    return [text](const AssetReferences& references) -> Object* {
        return new ClipAsset(AnimationClip::Parse(text, references));
    };
}

[[maybe_unused]] const bool s_readsClips = AssetKinds::Register("clip", readClip);

void callEvent(GameObject& inObject, const AnimationClip& inClip, const AnimationClip::Event& inEvent)
{
    bool isKnown = false;
    // A copy, since a called method may change the object's components. Each component that knows
    // the method is called, not just the first; only when none does is it an error.
    for (const Ref<Component> component :
         std::vector<Ref<Component>>(inObject.Components().begin(), inObject.Components().end())) {
        const Method* const method = component ? component->GetType().FindMethod(inEvent.method) : nullptr;
        if (method) {
            isKnown = true;
            method->call(*component, inEvent.argument);
        }
    }
    if (!isKnown)
        throw std::logic_error(Format("Clip \"{}\" calls \"{}\", which nothing on \"{}\" knows", inClip.Name(),
                                      inEvent.method, inObject.Name()));
}

}

float AnimationClip::Track::At(float inTime) const
{
    // Binary search, so the keys must be in order of time. Of several keys at the same time, the
    // last one counts from that time on. readPart lets no track through without a key, so front
    // and back exist.
    const auto after = std::ranges::upper_bound(keys, inTime, {}, &Key::time);
    if (after == keys.begin())
        return keys.front().value;
    if (after == keys.end())
        return keys.back().value;
    const Key& before = *(after - 1);
    // The key before is not later than inTime and the one after is, so the divisor is above zero.
    // Between keys at 0 and 0.2 s, 0.05 s gives 0.25, which the later key's ease then bends.
    const float part = (inTime - before.time) / (after->time - before.time);
    return Lerp(before.value, after->value, Eased(after->ease, part));
}

float AnimationClip::TimeWithin(float inSeconds) const
{
    // A length of zero must leave here, before fmod would divide by it. A loop of 0.5 s still
    // shows its end at 0.5 and is at 0.1 when 0.6 s have passed.
    if (inSeconds <= m_length || m_length <= 0)
        return std::min(inSeconds, m_length);
    return IsLooping() ? std::fmod(inSeconds, m_length) : m_length;
}

Shared<AnimationClip> AnimationClip::Parse(std::string_view inText)
{
    return Parse(inText, AssetReferences([](std::string_view, const std::type_info&) { return nullptr; }));
}

Shared<AnimationClip> AnimationClip::Parse(std::string_view inText, const AssetReferences& inReferences)
{
    const Shared<AnimationClip> clip = Make<AnimationClip>();
    const std::vector<std::string_view> parts = Strings::Split(inText, ',');
    std::vector<std::string_view> words = Strings::Words(parts.front());
    if (words.size() < 2 || !words[1].ends_with('s'))
        throw std::runtime_error("A clip begins with its name and its length: \"show 0.2s\"");
    clip->m_name = words[0];
    // A word that is no number becomes -1 and fails the same check as a negative length. Zero is
    // allowed.
    clip->m_length = Strings::ToFloat(words[1].substr(0, words[1].size() - 1)).value_or(-1);
    if (clip->m_length < 0)
        throw std::runtime_error(Format("\"{}\" is no length", words[1]));
    words.erase(words.begin(), words.begin() + 2);
    if (!words.empty() && (words.front() == "loop" || words.front() == "hold")) {
        clip->m_wrap = words.front() == "loop" ? Wrap::Loop : Wrap::Hold;
        words.erase(words.begin());
    }
    // What is left of the first part is a part itself, so no comma is needed after the length or
    // the wrap word.
    if (!words.empty())
        clip->readPart(words, inReferences);
    for (size_t i = 1; i < parts.size(); ++i)
        clip->readPart(Strings::Words(parts[i]), inReferences);
    // Stable, so events at the same time are called in the order of the text.
    std::ranges::stable_sort(clip->m_events, {}, &Event::time);
    return clip;
}

// Needs m_length to be set already, as it limits and spaces the keys.
void AnimationClip::readPart(const std::vector<std::string_view>& inWords, const AssetReferences& inReferences)
{
    if (inWords.size() < 2)
        throw std::runtime_error("A clip's part is a property with its values: \"alpha 0 1\"");
    if (inWords[0] == "call") {
        if (inWords.size() != 3)
            throw std::runtime_error("A call takes its time and a method: \"call 0.1 Close\"");
        // "PlayBell(Gong)" has its bracket at 8, which gives the method "PlayBell" and the
        // argument "Gong". Without a bracket, npos is cut to the word's length: the whole word is
        // the method and the argument is empty.
        const size_t bracket = std::min(inWords[2].find('('), inWords[2].size());
        const std::string_view argument = inWords[2].substr(std::min(bracket + 1, inWords[2].size()));
        m_events.push_back({Strings::ToFloat(inWords[1]).value_or(0), std::string(inWords[2].substr(0, bracket)),
                            std::string(argument.substr(0, argument.find(')')))});
        return;
    }
    // Split at the last dot, so the path itself may contain dots.
    const size_t dot = inWords[0].rfind('.');
    Track track;
    track.path = dot == std::string_view::npos ? "" : inWords[0].substr(0, dot);
    track.propertyName = dot == std::string_view::npos ? inWords[0] : inWords[0].substr(dot + 1);
    track.property = AnimatedProperty::Find(track.propertyName);
    const bool isSprites = track.propertyName == SPRITE;
    if (!track.property && !isSprites && track.propertyName != COLOR && !isOfMaterial(track.propertyName))
        throw std::runtime_error(Format("Nothing called \"{}\" can be animated", track.propertyName));
    // Runs parallel to the keys. A key's time of 0 would not tell whether "@0" was written or no
    // time at all.
    std::vector<bool> isPlaced;
    std::vector<Color> colors;
    for (const std::string_view word : std::span(inWords).subspan(1)) {
        const std::optional<Ease> ease = EnumValue<Ease>(word);
        const std::optional<float> time = word.starts_with('@') ? Strings::ToFloat(word.substr(1)) : std::nullopt;
        if ((ease || time) && track.keys.empty())
            throw std::runtime_error(Format("\"{}\" has no value before \"{}\"", track.propertyName, word));
        // An optional without a value compares as less than any number, so words that are no time
        // pass this check.
        if (time > m_length)
            throw std::runtime_error(Format("\"{}\" lies beyond the clip's end", word));
        if (ease) {
            track.keys.back().ease = *ease;
        } else if (time) {
            track.keys.back().time = *time;
            isPlaced.back() = true;
        } else if (const auto value = readValue(word, inReferences, track, colors)) {
            track.keys.push_back({0, *value});
            isPlaced.push_back(false);
        } else {
            throw std::runtime_error(Format("\"{}\" is neither a value nor an ease", word));
        }
    }
    // The last sprite is shown as long as the others.
    const size_t steps = track.keys.size() - (isSprites ? 0 : 1);
    // Three numbers over 0.2 s take two steps and stand at 0, 0.1 and 0.2; three sprites take
    // three steps, so the last begins at about 0.133. A single number has no step and stands at 0.
    // Keys with a time of their own still count as places in this spacing.
    for (size_t i = 0; i < track.keys.size(); ++i) {
        if (!isPlaced[i])
            track.keys[i].time = steps == 0 ? 0 : m_length * float(i) / float(steps);
        // Sprite keys are places in a list, and a blend of two places would name a picture in
        // between. This overrides an ease from the text.
        if (isSprites || (isPlaced[i] && track.propertyName == "active")) // a switch flips at its very time
            track.keys[i].ease = Ease::Hold;
    }
    if (colors.empty())
        m_tracks.push_back(std::move(track));
    else
        addColorTracks(track, colors);
}

void AnimationClip::addColorTracks(const Track& inTrack, const std::vector<Color>& inColors)
{
    for (const auto& [name, channel] : {std::pair {"red", &Color::r}, {"green", &Color::g}, {"blue", &Color::b}}) {
        // Each channel takes over the path, the times and the eases; only the values differ.
        Track& track = m_tracks.emplace_back(inTrack.path, name, AnimatedProperty::Find(name), inTrack.keys);
        for (Key& key : track.keys)
            key.value = inColors[size_t(key.value)].*channel;
    }
}

// Needs an object: slotOf and Apply test for one first. Get and Set must tell the three kinds
// apart in the same way.
AnimationPose::Value AnimationPose::Slot::Get() const
{
    if (property)
        return {property->get(*object)};
    if (isOfMaterial(propertyName))
        return {AnimatedLooks::ParameterOf(*object, propertyName)};
    return {0, AnimatedLooks::SpriteOf(*object)};
}

void AnimationPose::Slot::Set(const Value& inValue) const
{
    if (property)
        property->set(*object, inValue.number);
    else if (isOfMaterial(propertyName))
        AnimatedLooks::SetParameter(*object, propertyName, inValue.number);
    else
        AnimatedLooks::SetSprite(*object, inValue.sprite);
}

AnimationPose::Slot& AnimationPose::slotOf(const AnimationClip::Track& inTrack)
{
    if (const auto known = Find(m_slotOfTrack, &inTrack))
        return m_slots[*known];
    // Clips that name the same path and property share a slot. This lets them blend with each
    // other and keeps a single initial value.
    auto slot = std::ranges::find_if(m_slots, [&](const Slot& candidate) {
        return candidate.path == inTrack.path && candidate.propertyName == inTrack.propertyName;
    });
    if (slot == m_slots.end()) {
        GameObject* object = inTrack.path.empty() ? m_root : m_root->Find(inTrack.path);
        if (!object) // a name alone may stand anywhere below, as in views
            object = m_root->FindDeep(inTrack.path);
        // A slot is kept even if no object was found, so the search is not repeated for this
        // track; Apply passes it over.
        slot = m_slots.insert(m_slots.end(), {inTrack.path, inTrack.propertyName, inTrack.property, object});
        if (object)
            slot->initial = slot->Get();
    }
    // An index and not a pointer, because the list moves its slots when it grows.
    m_slotOfTrack[&inTrack] = size_t(slot - m_slots.begin());
    return *slot;
}

void AnimationPose::Add(const AnimationClip& inClip, float inSeconds, float inWeight)
{
    for (const AnimationClip::Track& track : inClip.Tracks()) {
        Slot& slot = slotOf(track);
        // The first clip since Apply blends from the initial value, later ones from what has been
        // gathered. If a full-weight clip gives 0 and the next gives 1 at weight 0.25, the result
        // is 0.25.
        const Value before = slot.isMoved ? slot.value : slot.initial;
        const float now = track.At(inSeconds);
        // Sprites cannot be mixed, so the new one takes over from half the weight on.
        if (track.sprites.empty())
            slot.value.number = inWeight >= 1 ? now : Lerp(before.number, now, inWeight);
        else
            slot.value.sprite = inWeight >= 0.5f ? track.sprites[size_t(now)] : before.sprite;
        slot.isMoved = true;
    }
}

void AnimationPose::Apply()
{
    for (size_t i = 0; i < m_slots.size(); ++i) { // whoever hears of a change may empty the list
        Slot& slot = m_slots[i];
        // Both flags are settled before Set, after which the slot may be gone. What stops being
        // moved gets its initial value once, at the next Apply, and is then left alone for others
        // to change.
        const bool isMoved = std::exchange(slot.isMoved, false);
        const bool wasMoved = std::exchange(slot.wasMoved, isMoved);
        if ((isMoved || wasMoved) && slot.object)
            slot.Set(isMoved ? slot.value : slot.initial);
    }
}

void AnimationPose::Reset()
{
    // The map holds places in the list, so both are emptied together. Nothing is put back: what
    // the objects show when a track next asks for its slot becomes the new initial value.
    m_slots.clear();
    m_slotOfTrack.clear();
}

void CallAnimationEvents(GameObject& inObject, const AnimationClip& inClip, float inFrom, float inTo)
{
    const float length = inClip.IsLooping() ? inClip.Length() : 0; // after which the events come again
    const int mostRounds = length > 0 ? 1000 : 1; // of a very short clip, or of one that is played very fast
    // What stands at a round's very end is called with the next one's beginning.
    const float first = length > 0 ? std::max(std::floor(inFrom / length) - 1, 0.f) : 0;
    // With a loop of 0.5 s, an event at 0.1 and a span from 0.4 to 0.7, round 0 gives 0.1, which
    // is too early, and round 1 gives 0.6, which is called; round 2 would begin at 1.0 and ends
    // the search.
    for (int i = 0; i < mostRounds && length * (first + float(i)) < inTo; ++i) {
        for (const AnimationClip::Event& event : inClip.Events()) {
            const float time = event.time + length * (first + float(i));
            // The start belongs to the span and the end does not, so spans that follow each other
            // call an event once.
            if (time >= inFrom && time < inTo)
                callEvent(inObject, inClip, event);
        }
    }
}

}
