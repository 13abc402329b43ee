#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"
#include "Scripts/Scenes/Home/Login/Story/HomeStoryData.h"

// A step for each kind of story block. Each reports its story as shown; one that fails before that comes again.
namespace Morvek {

class AbstractHomeStory : public AbstractHomeLoginProcess {
public:
    explicit AbstractHomeStory(HomeStoryData inStory) : m_homeStoryData(std::move(inStory)) { }

protected:
    const HomeStoryData m_homeStoryData;
};

// A story scene.
class HomeStoryAdv final : public AbstractHomeStory {
    using AbstractHomeStory::AbstractHomeStory;
    Task<> execute(CancellationToken inToken) override;
};

// The fox speaks in the room.
class HomeStoryInfoFox final : public AbstractHomeStory {
    using AbstractHomeStory::AbstractHomeStory;
    Task<> execute(CancellationToken inToken) override;
};

// The fox speaks before a picture.
class HomeStoryBgFox final : public AbstractHomeStory {
public:
    using AbstractHomeStory::AbstractHomeStory;
    std::vector<Asset> GetAssetList() override;

private:
    Task<> execute(CancellationToken inToken) override;
    Task<> speak(CancellationToken inToken);

    Ref<GameObject> m_bgGO;
    Ref<Sprite> m_bgSprite;
};

// The fox sums up what has happened, a picture at a time. Each digest is reported under its own id.
class HomeStoryDigest final : public AbstractHomeStory {
public:
    using AbstractHomeStory::AbstractHomeStory;
    std::vector<Asset> GetAssetList() override;

private:
    Task<> execute(CancellationToken inToken) override;
    Task<> playDigests(CancellationToken inToken);
    Task<> playDigest(DigestData inDigest, CancellationToken inToken);

    std::map<int, Ref<GameObject>> m_storyDigestDic; // templates, by the digest's type
};

// A sword that was kept for the player joins.
class HomeStoryReservePopup final : public AbstractHomeStory {
    using AbstractHomeStory::AbstractHomeStory;
    Task<> execute(CancellationToken inToken) override;
};

// An opening scene, the choice of a companion, and that one's scene. Home is loaded anew afterwards.
class HomeStorySelectPopup final : public AbstractHomeStory {
public:
    using AbstractHomeStory::AbstractHomeStory;
    std::vector<Asset> GetAssetList() override;

private:
    Task<> execute(CancellationToken inToken) override;

    Ref<GameObject> m_selectPopupPrefab;
};

}
