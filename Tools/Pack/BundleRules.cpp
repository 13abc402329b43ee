/*
 * Tells which bundle an asset goes into, by patterns read from a file. Each line is checked when
 * it is read, so that Find can fill in a name without meeting a "$" that has no part. Find tries
 * the rules in the order of the file and takes the first that fits: fits collects what the stars
 * stood for, filled puts it into the name, and the language goes in front.
 */
#include "Tools/Pack/BundleRules.h"

#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Workplace.h"

#include <sstream>

namespace Pack {

namespace {

// Fills `outParts` with what the stars stood for. "**/" may stand for no folder at all.
bool fits(std::string_view inPattern, std::string_view inText, std::vector<std::string_view>& outParts)
{
    // Without a star, npos makes both substr calls take everything, so the texts must be equal.
    // With one, only what stands before it is compared, which also proves the text long enough for
    // remove_prefix.
    const size_t star = inPattern.find('*');
    if (inText.substr(0, star) != inPattern.substr(0, star))
        return false;
    if (star == std::string_view::npos)
        return true;
    inPattern.remove_prefix(star);
    inText.remove_prefix(star);
    const bool isDeep = inPattern.starts_with("**");
    inPattern.remove_prefix(isDeep ? 2 : 1);
    const size_t count = outParts.size();
    if (isDeep && inPattern.starts_with('/') && fits(inPattern.substr(1), inText, outParts))
        return true;
    // The shortest stretch is tried first, so earlier stars take as little as they can: "*-*"
    // splits "a-b-c" into "a" and "b-c".
    for (size_t length = 0; length <= inText.size(); ++length) {
        // Drops what the last, failed try left behind.
        outParts.resize(count);
        if (!isDeep)
            outParts.push_back(inText.substr(0, length));
        if (fits(inPattern, inText.substr(length), outParts))
            return true;
        // A single star may end before a slash but not take it in, so it stays within one folder.
        if (!isDeep && length < inText.size() && inText[length] == '/')
            break;
    }
    outParts.resize(count);
    return false;
}

// "$1" is the first part. The capitals go at the end, from the parts too: "card-$1" with "Name"
// becomes "card-name".
std::string filled(std::string_view inName, const std::vector<std::string_view>& inParts)
{
    std::string name;
    for (size_t i = 0; i < inName.size(); ++i) {
        if (inName[i] == '$' && i + 1 < inName.size())
            name += inParts.at(size_t(inName[++i] - '1'));
        else
            name += inName[i];
    }
    std::ranges::transform(name, name.begin(), [](char c) { return char(std::tolower(c)); });
    return name;
}

// How many parts a pattern gives to a bundle's name: "*" is one, "**" none.
int countParts(std::string_view inPattern)
{
    int parts = 0;
    for (size_t star = 0; (star = inPattern.find('*', star)) != std::string_view::npos;) {
        const size_t end = std::min(inPattern.find_first_not_of('*', star), inPattern.size());
        parts += end - star == 1;
        star = end;
    }
    return parts;
}

void checkName(const std::string& inName, int inParts)
{
    for (size_t dollar = 0; (dollar = inName.find('$', dollar)) != std::string::npos; ++dollar) {
        // After a "$" at the very end, c_str() gives the closing null, which is below 1 and
        // refused like any other wrong character.
        const int part = inName.c_str()[dollar + 1] - '0';
        if (part < 1 || part > inParts)
            throw std::runtime_error("the pattern has no such part");
    }
}

}

BundleRules::BundleRules(const std::filesystem::path& inFile)
{
    ForEachLine(inFile, [this](std::string_view line, int) { m_rules.push_back(readRule(std::string(line))); });
}

BundleRules::Rule BundleRules::readRule(const std::string& inLine)
{
    // Words end at blanks, so neither a pattern nor a name can hold one. What follows those two
    // may come in any order.
    std::istringstream words(inLine);
    Rule rule;
    if (!(words >> rule.pattern >> rule.bundle.name))
        throw std::runtime_error("which bundle?");
    checkName(rule.bundle.name, countParts(rule.pattern));
    for (std::string word; words >> word;) {
        if (word == "encrypted")
            rule.bundle.isEncrypted = true;
        else if (word == "always")
            rule.bundle.isAlwaysLoaded = true;
        else
            throw std::runtime_error("\"" + word + "\" is neither \"encrypted\" nor \"always\"");
    }
    return rule;
}

std::optional<BundleRules::Bundle> BundleRules::Find(std::string_view inPath) const
{
    const std::string_view bare = inPath.substr(0, inPath.rfind('.'));
    for (const Rule& rule : m_rules) {
        std::vector<std::string_view> parts;
        if (!fits(rule.pattern, rule.pattern.contains('.') ? inPath : bare, parts))
            continue;
        Bundle bundle = rule.bundle;
        bundle.name = filled(bundle.name, parts);
        // Added after filling, so one line serves all languages and still gives each a bundle of
        // its own.
        if (const std::string_view language = LanguageOf(inPath); !language.empty())
            bundle.name = std::string(language) + '-' + bundle.name;
        return bundle;
    }
    return {};
}

std::string_view LanguageOf(std::string_view inPath)
{
    // The slash in front lets a language at the very start be found like any folder. The result
    // points into LANGUAGES and not into this local text.
    const std::string path = '/' + std::string(inPath);
    for (const std::string_view language : LANGUAGES) {
        const std::string start = '/' + std::string(language);
        if (path.contains(start + '/') || path.contains(start + '-'))
            return language;
    }
    return {};
}

}
