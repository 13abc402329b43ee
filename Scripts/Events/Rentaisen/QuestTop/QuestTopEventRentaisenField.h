#pragma once

#include "Scripts/Events/Rentaisen/QuestTop/QuestTopFieldItemRentaisen.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/AbstractQuestTopEventField.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class FieldConditionContent;

// The four fields of the series. Victories open special fields on the other side of a thumbnail, and a full gauge the
// bonus stages of all that are unlocked. Whoever rattles a thumbnail turns it over.
class QuestTopEventRentaisenField final : public AbstractQuestTopEventField {
    COMPONENT(QuestTopEventRentaisenField, AbstractQuestTopEventField)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;
    void SetBonusStageGauge(Ref<GameObject> inPrefab); // none: the season has no bonus stage

    bool HasBonusStage() const { return m_settings.bonus_stage.has_value(); }
    bool IsSelectBonusStage() const;

    // What the next sortie goes to.
    int SelectFieldId = 1;
    int SelectEventLayerId = 1;
    const Observable<Unit>& OnSelectStageObservable() const { return m_onSelectStageSubject; }

private:
    using Constants = QuestTopEventRentaisenConstants;
    using Thumbnails = std::vector<Ref<QuestTopFieldItemRentaisen>>;

    void loadSpecialPictures(std::vector<Asset>& ioAssetList);
    void createFieldData();
    Field& fieldOf(int inFieldId) { return m_fieldData.at(size_t(inFieldId - 1))->Field; }
    void showFaces(size_t inIndex);
    void showNormalFace(QuestTopFieldItemRentaisen& ioThumbnail, int inFieldId, bool inIsFinish);
    void selectStage(const RentaisenFieldFace::Stage& inStage);
    void listen(QuestTopFieldItemRentaisen& ioThumbnail);
    void select(QuestTopFieldItemRentaisen& ioThumbnail, const Field& inField);
    bool isFinished(int inFieldId) const;
    void setPreReturnNormal(QuestTopFieldItemRentaisen& ioThumbnail);

    Task<> onRattle(Ref<QuestTopFieldItemRentaisen> inThumbnail, CancellationToken inToken);
    Task<> startFadeEffect(Thumbnails inThumbnails, CancellationToken inToken);
    Task<> reveal(CancellationToken inToken);
    Task<> playMessageFox(CancellationToken inToken);

    Thumbnails m_fieldItemArray; // by field
    Ref<GameObject> m_bonusStageGaugeGO;
    OptionalRef<FieldConditionContent> m_fieldConditionContent; // the earlier quest top tells of it elsewhere
    // There a special field is new unless it was played last, and is revealed once after each sortie. Here the server
    // tells, and what is new is revealed whenever the tab is opened.
    bool m_isOnEarlierTop = false;

    Subject<> m_onSelectStageSubject;
    SallyApi::REvent m_eventData;
    EventSettings::SettingsColumnRentaisen m_settings;
    bool m_isOpenBonusStage = false;
    std::vector<Shared<RentaisenFieldItemData>> m_fieldData; // by field
    std::vector<int> m_ranAppearIndexList;                   // thumbnails whose special field is new

    std::map<int, Ref<Sprite>> m_pictures; // of normal and special fields
    Ref<Sprite> m_thumbnailSprite, m_bonusThumbnailSprite, m_bonusThumbnailBackgroundSprite;
    Ref<AudioClip> m_shakeSE, m_changeSE;

    Ref<QuestTopFieldItemRentaisen> m_effectTargetThumbnail; // the one that is being rattled
    size_t m_shakeCount = 0;
    double m_lastRattleTime = 0;
};

}
