#pragma once

#include "Engine/Core/Ranges.h"
#include "Engine/Stage.h"
#include "Scripts/Base/Localization/Assets/LocalizeResourceManager.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/Sources/LoadedTermSource.h"
#include "Scripts/Base/Localization/Sources/TermSourceAsset.h"

namespace Morvek {

// Terms that a test writes down, loaded as if they came from bundles: at once, or when the test lets them arrive.
class TermShelf {
public:
    TermShelf()
    {
        s_shelf = this;
        Localization::ResourceManager().Factory().RegisterAssetLoader<Loader>(AssetLoadType::AssetBundle);
    }
    ~TermShelf()
    {
        for (const auto& [path, asset] : m_assets)
            DestroyNow(asset);
    }

    // A catalogue of these languages: each has one term source at "NAME/LANGUAGE".
    void Add(const std::string& inName, std::map<std::string, std::vector<Term>> inTerms)
    {
        std::vector<TermSourceEntry> entries;
        for (const std::string language : {"Japanese", "English", "Taiwanese"}) {
            if (!inTerms.contains(language))
                continue;
            const std::string path = inName + '/' + language;
            std::string text = "Key," + language;
            for (const Term& term : inTerms[language])
                text += Format("\n{},\"{}\"", term.LocalizeKey(), term.Value());
            entries.push_back({language, path, AssetLoadType::AssetBundle});
            m_assets[path] = new TermSourceAsset(inName, text);
        }
        auto* const master = new TermSourceMasterAsset(inName, entries);
        m_assets[inName] = master;
        Localization::AddMaster(*master);
    }
    // These three languages, with the given terms in each.
    void Load(const std::string& inLanguage, std::vector<Term> inTerms = {})
    {
        Add("Terms", {{"Japanese", inTerms}, {"English", inTerms}, {"Taiwanese", inTerms}});
        EXPECT_TRUE(stage.Await(Localization::Initialize(inLanguage)));
    }

    // Failures reported so far.
    std::vector<std::string> TakeReports()
    {
        stage.Frame();
        return stage.TakeReports();
    }

    Engine::Stage stage;
    std::map<std::string, TaskSource<>> delays; // by path: the asset comes when it is set

private:
    struct Loader final : AssetLoaderBase {
        Task<Ref<Object>> loadAsset() override
        {
            const std::string& path = Parameters().resource_path;
            if (const auto delay = Find(s_shelf->delays, path))
                co_await delay->Get();
            co_return s_shelf->m_assets[path];
        }
    };
    static inline TermShelf* s_shelf;
    std::map<std::string, Ref<Object>> m_assets;
};

}
