#include "Tests/Journeys/Restless/Curiosity.h"

#include "Engine/UI/Controls/Selectable.h"

namespace Morvek {

namespace {

constexpr double WHIM = 0.2, WHIM_WITH_PURPOSE = 0.07; // so many choices are pure chance
constexpr double ZEAL = 2.5;                           // the power of an errand's appeal to one with a purpose
constexpr double FORESIGHT = 0.85;                     // what a step further is still worth
constexpr double LEARNING = 0.6;                       // how much the last touch counts against the earlier ones
constexpr double UNCERTAINTY = 0.3;                    // by so much of its worth a target may be misjudged
constexpr double CHANGE_OF_MOOD = 0.02;

// In the names of targets.
constexpr std::string_view WORDS_OF_GOING_ON[] {"Start", "Decide",    "Yes",   "Confirm", "Execute",       "Use",
                                                "Buy",   "OpenParty", "Sally", "Select",  "ContinueButton"};
constexpr std::string_view WORDS_OF_DAWDLING[] {"Close",   "NoButton", "Cancel",     "Back",
                                                "Setting", "Sort",     "Orientation"};

double appealOnErrand(const Target& inTarget)
{
    const auto control = inTarget.object->GetComponent<Selectable>();
    const auto isInName = [name = std::string_view(inTarget.name).substr(inTarget.name.find('/'))](
                              std::string_view word) { return name.contains(word); };
    if ((control && !control->IsInteractable()) || std::ranges::any_of(WORDS_OF_DAWDLING, isInName))
        return 0.7;
    return std::ranges::any_of(WORDS_OF_GOING_ON, isInName) ? 1.5 : 1;
}

double novelty(int inTimes) { return 1 / std::sqrt(1.0 + inTimes); }

}

double Curiosity::Memory::Worth() const { return (1 - FORESIGHT) * novelty(touches) + FORESIGHT * prospect; }

std::optional<Curiosity::Choice> Curiosity::Choose()
{
    const std::vector<Target> targets = Target::All();
    std::optional<Choice> choice = firstOpenOf(targets, [this](const Target& target) {
        const double zeal = m_hasPurpose ? ZEAL : m_isOnErrand ? 1 : 0;
        return m_memories[target.name].Worth() * std::pow(appealOnErrand(target), zeal) * (1 - UNCERTAINTY * chance());
    });
    if (!choice)
        return {};
    if (m_last) {
        const double outcome = std::max(m_memories[choice->name].Worth(), std::exchange(m_requestsWorth, 0));
        m_last->prospect = std::lerp(m_last->prospect, outcome, LEARNING);
    }
    m_isOnErrand ^= chance() < CHANGE_OF_MOOD;
    if (chance() < (m_hasPurpose ? WHIM_WITH_PURPOSE : WHIM))
        choice = firstOpenOf(targets, [this](const Target&) { return chance(); });
    m_last = &m_memories[choice->name];
    ++m_last->touches;
    return choice;
}

std::optional<Curiosity::Choice> Curiosity::ChooseByChance()
{
    return firstOpenOf(Target::All(), [this](const Target&) { return chance(); });
}

void Curiosity::NoteRequest(int inTimes) { m_requestsWorth = std::max(m_requestsWorth, novelty(inTimes - 1)); }

// Finding out whether a target is covered is what costs, so only the best are asked.
std::optional<Curiosity::Choice> Curiosity::firstOpenOf(const std::vector<Target>& inTargets,
                                                        const std::function<double(const Target&)>& inRank)
{
    std::multimap<double, const Target*, std::greater<>> ranked;
    for (const Target& target : inTargets)
        ranked.emplace(inRank(target), &target);
    for (const auto& [rank, target] : ranked) {
        if (const std::optional<Vec2> pixel = target->OpenPoint())
            return Choice {target->name, *pixel};
    }
    return {};
}

}
