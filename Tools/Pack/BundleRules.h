#pragma once

namespace Pack {

// What Content/bundles.txt says: which files travel together.
class BundleRules {
public:
    struct Bundle {
        std::string name;
        bool isEncrypted = false;
        bool isAlwaysLoaded = false;
    };

    explicit BundleRules(const std::filesystem::path& inFile);

    // By the asset's path below Assets/Morvek/. None when no line fits.
    std::optional<Bundle> Find(std::string_view inPath) const;

private:
    struct Rule {
        std::string pattern;
        Bundle bundle;
    };
    static Rule readRule(const std::string& inLine);

    std::vector<Rule> m_rules;
};

// The language that a path is meant for: "ja" for "Card/ja/Name.png" and for "ja-atlas-Card.spriteatlas".
std::string_view LanguageOf(std::string_view inPath);

}
