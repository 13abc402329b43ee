#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Button;
class Image;
class Sprite;
class SpriteAtlas;
class Text;
}

namespace Morvek {

class PracticeOpponentNames;
class SwordHelper;
class ThumContentController;

// A row of the list below. View: Practice/OpponentRow.
class PracticeSelectOpponentItem final : public Component {
    COMPONENT(PracticeSelectOpponentItem, Component)

public:
    void Initialize(ThumContentController& inThumbnailPrefab);
    // With the mark of a result, the opponent can't be chosen again.
    void SetData(const RPracticeSummary& inOpponent, Ref<Sprite> inResultMark);
    void SetMessageVisable(bool inIsShown) { m_commentGO->SetActive(inIsShown); }
    const Observable<Unit>& OnPressSelectButtonObservable() const;

private:
    Ref<SwordHelper> m_swordHolder;
    Ref<PracticeOpponentNames> m_names;
    Ref<Text> m_commentText;
    Ref<GameObject> m_commentGO;
    Ref<Button> m_selectButton;
    Ref<Image> m_resultIconImage;
};

// The five opponents, each with how the bout against them went.
class PracticeSelectOpponent final : public Component {
    COMPONENT(PracticeSelectOpponent, Component)

public:
    // For each reply: this, SetAssetLoad and the loading, then UpdateSelectOpponent. Initialize once, before the last.
    void InitializeOpponentResponse(const OrderedMap<int, RPracticeSummary>& inSummary);
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void Initialize();
    void UpdateSelectOpponent();
    void SetMessageVisable(bool inIsShown);

    // What tells one opponent from another: a name alone can come again with another party. Empty when nobody is there.
    std::string IdentityAt(int inRow) const;
    const RPracticeSummary& Opponent(int inRow) const { return m_opponentDataList.at(size_t(inRow)); }
    const Observable<int>& OnPressSelectOpponentObservable() const { return m_onPressSelectOpponentSubject; } // rows

private:
    Sprite* markOf(int inRank) const; // none for an opponent who hasn't been fought

    std::vector<Ref<PracticeSelectOpponentItem>> m_selectOpponentList;

    std::vector<RPracticeSummary> m_opponentDataList; // in the order of the reply
    Ref<SpriteAtlas> m_resultAtlas;
    Ref<ThumContentController> m_saveThumbnailPrefabComponent;
    Subject<int> m_onPressSelectOpponentSubject;
};

}
