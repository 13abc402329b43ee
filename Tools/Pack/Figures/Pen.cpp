/*
 * Turns the words of a step into numbers, colours, frames and knots on the page. Names are looked
 * up in values and joints, first with the side of the current scope attached and then without, so
 * one text can serve both sides of a figure. KnotsOf takes its frames from Joint and lets hanging
 * bend what hangs by wind, drape and ground. The results depend on the scope at the time of the
 * call, so it must be set before words are read.
 */
#include "Tools/Pack/Figures/Pen.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"

namespace Pack {

using Engine::Color;

namespace {

constexpr float HEM = 22; // how far behind the toes cloth touches the ground

std::vector<float> numbersOf(std::string_view inWord)
{
    std::vector<float> numbers;
    for (const std::string_view part : Engine::Strings::Split(inWord, ','))
        numbers.push_back(Pen::Number(part));
    return numbers;
}

}

// Shadows deepen a colour and lean to violet; grey would make it dirty. White is lavender in the shade.
Color Paint::Darker(Color inColor)
{
    // The strongest part of a colour is multiplied by 0.87 and one near 0 by 0.58, so shade makes
    // it more saturated; the last factor takes more from colours that are dark already. The
    // minimum of 0.01 in most keeps black from dividing by zero.
    constexpr Color LAVENDER {0.8f, 0.77f, 0.91f};
    constexpr float COLOURED = 0.84f, WHITE = 0.92f; // how much of its strongest part the weakest has
    const float most = std::max({inColor.r, inColor.g, inColor.b, 0.01f});
    const auto darker = [most](float part) { return part * (0.58f + 0.29f * part / most) * (0.76f + 0.24f * most); };
    const Color deeper {darker(inColor.r) * 1.02f, darker(inColor.g) * 0.965f, darker(inColor.b) * 1.04f, inColor.a};
    const float paleness = std::min({inColor.r, inColor.g, inColor.b}) / most;
    // Blends over to lavender instead of switching, so similar pale colours don't jump apart: a
    // paleness of 0.88 is halfway.
    const float white = std::clamp((paleness - COLOURED) / (WHITE - COLOURED), 0.f, 1.f);
    return Engine::Lerp(deeper, {LAVENDER.r * most, LAVENDER.g * most, LAVENDER.b * most, inColor.a}, white);
}

Paint Paint::InShade() const
{
    constexpr float PATTERN = 0.55f;
    // The pattern's own marks aren't recoloured; it is laid over the darker cloth at this opacity.
    return {Darker(color), pattern, hem ? std::optional(Darker(*hem)) : std::nullopt, PATTERN};
}

// Weighs the parts by how bright they look to the eye: pure blue, at 0.11, counts as dark, pure
// red, at 0.3, doesn't.
bool Paint::IsDark(Color inColor) { return inColor.r * 0.3f + inColor.g * 0.59f + inColor.b * 0.11f < 0.25f; }

Color Paint::Glimmer(Color inColor)
{
    // Goes a quarter of the way to moonlight and keeps the alpha.
    constexpr Color MOONLIGHT {0.62f, 0.66f, 0.9f};
    return Engine::Lerp(inColor, MOONLIGHT.WithAlpha(inColor.a), 0.25f);
}

Color Paint::Lighter(Color inColor)
{
    // The second step lifts even black, to 0.16, which a factor alone could not.
    const auto lighter = [](float part) { return Engine::Lerp(std::min(1.f, part * 1.1f), 1.f, 0.16f); };
    return {lighter(inColor.r), lighter(inColor.g), lighter(inColor.b), inColor.a};
}

std::string Pen::Sided(std::string_view inName) const
{
    return std::string(inName) + (scope.side < 0 ? "Left" : scope.side > 0 ? "Right" : "");
}

const std::string* Pen::Find(std::string_view inName) const
{
    // The value of the side wins over the shared one: on the left, "sleeve" is sought as
    // "sleeveLeft" and then as "sleeve".
    const auto own = Engine::Find(values, Sided(inName));
    return own ? own : Engine::Find(values, inName);
}

std::string Pen::Fill(std::string_view inWord) const
{
    const size_t dollar = inWord.find('$');
    if (dollar == std::string_view::npos)
        return std::string(inWord);
    const std::string_view rest = inWord.substr(dollar + 1);
    // The name ends at the first character that is neither letter nor digit, so "$w,3" with w as 5
    // becomes "5,3".
    const std::string name(rest.begin(), std::ranges::find_if_not(rest, [](char c) { return std::isalnum(c); }));
    const std::string* const value = Find(name);
    if (!value)
        throw std::runtime_error(name + " has no value");
    // The rest is filled by recursion, but the value goes in as it is; a "$" inside it stays.
    return std::string(inWord.substr(0, dollar)) + *value + Fill(rest.substr(name.size()));
}

// The result views either the given word or a string in values, so it must not outlive them. A
// chain that is still going after 16 names is taken for a circle.
std::string_view Pen::Resolve(std::string_view inWord) const
{
    constexpr int LONGEST_CHAIN = 16;
    for (int i = 0; i < LONGEST_CHAIN; ++i) {
        const std::string* const value = Find(inWord);
        if (!value)
            return inWord;
        inWord = *value;
    }
    throw std::runtime_error(std::string(inWord) + " stands for itself");
}

Color Pen::ColorOf(std::string_view inWord) const
{
    // Each rule below peels off one part and calls ColorOf again, so what remains may itself be a
    // name. The slash is handled before the signs: "coat-/0.5" is the darker coat, half clear. Of
    // a list with commas the first entry counts.
    inWord = Resolve(inWord);
    if (const size_t comma = inWord.find(','); comma != std::string_view::npos)
        return ColorOf(inWord.substr(0, comma));
    if (const size_t slash = inWord.find('/'); slash != std::string_view::npos)
        return ColorOf(inWord.substr(0, slash)).WithAlpha(Number(inWord.substr(slash + 1)));
    if (inWord.ends_with('-') || inWord.ends_with('+')) {
        const Color color = ColorOf(inWord.substr(0, inWord.size() - 1));
        return inWord.ends_with('-') ? Paint::Darker(color) : Paint::Lighter(color);
    }
    if (const std::optional<Color> color = Color::Parse(inWord))
        return *color;
    throw std::runtime_error(Engine::Format("\"{}\" is no colour", inWord));
}

Pen::Frame Pen::Joint(std::string_view inName) const
{
    // A joint set for this side is taken as it is; just a shared one is mirrored for the left.
    if (const auto own = Engine::Find(m_joints, Sided(inName)))
        return *own;
    const auto shared = Engine::Find(m_joints, inName);
    if (!shared)
        throw std::runtime_error(Engine::Format("there is no joint \"{}\"", Sided(inName)));
    Frame frame = *shared;
    // Flips x before the frame places the point. The old function is copied into the new one, so
    // joints that were stored stay unchanged.
    if (scope.side < 0)
        frame.place = [place = frame.place](Vec2 point) { return place({-point.x, point.y}); };
    return frame;
}

std::vector<Knot> Pen::KnotsOf(std::span<const std::string> inWords, float inRadius) const
{
    std::vector<Knot> knots;
    Frame frame = scope.frame;
    Vec2 anchor;
    for (std::string_view word : inWords) {
        if (word.ends_with(':')) {
            frame = Joint(word.substr(0, word.size() - 1));
            continue;
        }
        const bool isCorner = word.ends_with('!');
        word.remove_suffix(isCorner);
        const size_t tilde = word.find('~');
        const bool isHanging = tilde != std::string_view::npos;
        // A word that begins with "~" keeps the anchor of the words before. In "10,20 ~0,90
        // ~0,180" both later points thus hang from the first, not from each other.
        if (tilde != 0) {
            const std::vector<float> point = numbersOf(word.substr(0, tilde));
            if (point.size() < 2)
                throw std::runtime_error(Engine::Format("\"{}\" is no point", word));
            anchor = frame.place({point[0], point[1]});
        }
        // For a hanging point the radius is read after the "~". It is scaled by the frame that
        // holds at that word and carried on as it is, even into another frame.
        const std::vector<float> last = numbersOf(isHanging ? word.substr(tilde + 1) : word);
        if (last.size() > 2)
            inRadius = last[2] * frame.scale;
        knots.push_back({isHanging ? hanging(anchor, {last.at(0), last.at(1)}) : anchor, inRadius, isCorner});
    }
    if (knots.empty())
        throw std::runtime_error("points are missing");
    return knots;
}

Pen::Frame Pen::FrameOf(std::span<const std::string> inWords) const
{
    const auto last = std::find_if(inWords.rbegin(), inWords.rend(), [](auto& word) { return word.ends_with(':'); });
    return last == inWords.rend() ? scope.frame : Joint(last->substr(0, last->size() - 1));
}

// The farther it hangs, the more the wind has turned it. What reaches the ground spreads out on it.
Vec2 Pen::hanging(Vec2 inAnchor, Vec2 inOffset) const
{
    // The wind turns fully at 300 pixels and half as far at 75. As the mirroring comes before the
    // turn, both sides are blown the same way; a positive wind takes what hangs down to the right.
    const float degrees = Number(Fill("$wind")) * std::sqrt(inOffset.Length() / 300);
    const Vec2 offset = Turned({inOffset.x * Mirror(), inOffset.y}, -degrees) * Number(Fill("$drape"));
    // Of what would reach below the hem line, 94 percent is taken back and 40 percent goes
    // sideways: 50 pixels too low become 3 too low and 20 farther out.
    const float tooLow = std::max(0.f, inAnchor.y + offset.y - (Sketch::GROUND - HEM));
    return inAnchor + offset + Vec2 {std::copysign(tooLow * 0.4f, offset.x), -tooLow * 0.94f};
}

float Pen::Number(std::string_view inWord)
{
    if (inWord.starts_with("--")) // "-$lean" of a negative value
        inWord.remove_prefix(2);
    if (const std::optional<float> number = Engine::Strings::ToFloat(inWord))
        return *number;
    throw std::runtime_error(Engine::Format("\"{}\" is no number", inWord));
}

Vec2 Pen::Pair(std::string_view inWord)
{
    const std::vector<float> numbers = numbersOf(inWord);
    // Takes the first and the last number, which are the same one if there is just one.
    return {numbers.front(), numbers.back()};
}

}
