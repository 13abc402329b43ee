#include "Engine/Animation/AnimationClip.h"

#include "Engine/Animation/AnimatedProperty.h"
#include "Engine/Core/Strings.h"
#include "Engine/Scenes/GameObject.h"

namespace Engine {

float AnimationClip::Track::At(float inTime) const
{
    const auto after = std::ranges::upper_bound(keys, inTime, {}, &Key::time);
    if (after == keys.begin())
        return keys.front().value;
    if (after == keys.end())
        return keys.back().value;
    const Key& before = *(after - 1);
    const float part = (inTime - before.time) / (after->time - before.time);
    return Lerp(before.value, after->value, Eased(after->ease, part));
}

float AnimationClip::TimeWithin(float inSeconds) const
{
    if (inSeconds <= m_length || m_length <= 0)
        return std::min(inSeconds, m_length);
    return IsLooping() ? std::fmod(inSeconds, m_length) : m_length;
}

Shared<AnimationClip> AnimationClip::Parse(std::string_view inText)
{
    const Shared<AnimationClip> clip = Make<AnimationClip>();
    const std::vector<std::string_view> parts = Strings::Split(inText, ',');
    std::vector<std::string_view> words = Strings::Words(parts.front());
    if (words.size() < 2 || !words[1].ends_with('s'))
        throw std::runtime_error("A clip begins with its name and its length: \"show 0.2s\"");
    clip->m_name = words[0];
    clip->m_length = Strings::ToFloat(words[1].substr(0, words[1].size() - 1)).value_or(-1);
    if (clip->m_length < 0)
        throw std::runtime_error(Format("\"{}\" is no length", words[1]));
    words.erase(words.begin(), words.begin() + 2);
    if (!words.empty() && (words.front() == "loop" || words.front() == "hold")) {
        clip->m_wrap = words.front() == "loop" ? Wrap::Loop : Wrap::Hold;
        words.erase(words.begin());
    }
    if (!words.empty())
        clip->readPart(words);
    for (size_t i = 1; i < parts.size(); ++i)
        clip->readPart(Strings::Words(parts[i]));
    std::ranges::stable_sort(clip->m_events, {}, &Event::time);
    return clip;
}

void AnimationClip::readPart(const std::vector<std::string_view>& inWords)
{
    if (inWords.size() < 2)
        throw std::runtime_error("A clip's part is a property with its values: \"alpha 0 1\"");
    if (inWords[0] == "call") {
        if (inWords.size() != 3)
            throw std::runtime_error("A call takes its time and a method: \"call 0.1 Close\"");
        const size_t bracket = std::min(inWords[2].find('('), inWords[2].size());
        const std::string_view argument = inWords[2].substr(std::min(bracket + 1, inWords[2].size()));
        m_events.push_back({Strings::ToFloat(inWords[1]).value_or(0), std::string(inWords[2].substr(0, bracket)),
                            std::string(argument.substr(0, argument.find(')')))});
        return;
    }
    const size_t dot = inWords[0].rfind('.');
    Track track;
    track.path = dot == std::string_view::npos ? "" : inWords[0].substr(0, dot);
    track.propertyName = dot == std::string_view::npos ? inWords[0] : inWords[0].substr(dot + 1);
    track.property = AnimatedProperty::Find(track.propertyName);
    if (!track.property)
        throw std::runtime_error(Format("Nothing called \"{}\" can be animated", track.propertyName));
    std::vector<bool> isPlaced;
    for (size_t i = 1; i < inWords.size(); ++i) {
        const std::string_view word = inWords[i];
        if (const auto value = Strings::ToFloat(word)) {
            track.keys.push_back({0, *value});
            isPlaced.push_back(false);
            continue;
        }
        if (track.keys.empty())
            throw std::runtime_error(Format("\"{}\" has no value before \"{}\"", track.propertyName, word));
        if (const auto ease = EaseByName(word)) {
            track.keys.back().ease = *ease;
        } else if (const auto time = word.starts_with('@') ? Strings::ToFloat(word.substr(1)) : std::nullopt) {
            track.keys.back().time = *time;
            isPlaced.back() = true;
        } else {
            throw std::runtime_error(Format("\"{}\" is neither a value nor an ease", word));
        }
    }
    for (size_t i = 0; i < track.keys.size(); ++i) {
        if (!isPlaced[i])
            track.keys[i].time = track.keys.size() == 1 ? 0 : m_length * float(i) / float(track.keys.size() - 1);
    }
    m_tracks.push_back(std::move(track));
}

AnimationPose::Slot& AnimationPose::slotOf(const AnimationClip::Track& inTrack)
{
    const auto known = m_slotOfTrack.find(&inTrack);
    if (known != m_slotOfTrack.end())
        return m_slots[known->second];
    auto slot = std::ranges::find_if(m_slots, [&](const Slot& candidate) {
        return candidate.path == inTrack.path && candidate.property == inTrack.property;
    });
    if (slot == m_slots.end()) {
        GameObject* const object = inTrack.path.empty() ? m_root : m_root->Find(inTrack.path);
        const float initial = object ? inTrack.property->get(*object) : 0;
        slot = m_slots.insert(m_slots.end(), {inTrack.path, inTrack.property, object, initial, initial});
    }
    m_slotOfTrack[&inTrack] = size_t(slot - m_slots.begin());
    return *slot;
}

void AnimationPose::Add(const AnimationClip& inClip, float inSeconds, float inWeight)
{
    for (const AnimationClip::Track& track : inClip.Tracks()) {
        Slot& slot = slotOf(track);
        const float before = slot.isMoved ? slot.value : slot.initial;
        slot.value = inWeight >= 1 ? track.At(inSeconds) : Lerp(before, track.At(inSeconds), inWeight);
        slot.isMoved = true;
    }
}

void AnimationPose::Apply()
{
    for (size_t i = 0; i < m_slots.size(); ++i) {
        const Slot slot = m_slots[i];
        m_slots[i].wasMoved = slot.isMoved;
        m_slots[i].isMoved = false;
        if ((slot.isMoved || slot.wasMoved) && slot.object)
            slot.property->set(*slot.object, slot.isMoved ? slot.value : slot.initial);
    }
}

void AnimationPose::Reset()
{
    m_slots.clear();
    m_slotOfTrack.clear();
}

void CallAnimationEvents(GameObject& inObject, const AnimationClip& inClip, float inFrom, float inTo)
{
    for (const AnimationClip::Event& event : inClip.Events()) {
        if (event.time < inFrom || event.time >= inTo)
            continue;
        bool isKnown = false;
        for (const Ref<Component> component :
             std::vector<Ref<Component>>(inObject.Components().begin(), inObject.Components().end())) {
            const Method* const method = component ? component->GetType().FindMethod(event.method) : nullptr;
            if (method) {
                isKnown = true;
                method->call(*component, event.argument);
            }
        }
        if (!isKnown)
            throw std::logic_error(Format("Clip \"{}\" calls \"{}\", which nothing on \"{}\" knows", inClip.Name(),
                                          event.method, inObject.Name()));
    }
}

}
