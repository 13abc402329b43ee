#pragma once

#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Events/Rentaisen/QuestTop/RentaisenFieldItemData.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItem.h"

namespace Morvek {

// One side of a thumbnail.
class RentaisenFieldFace final : public Component {
    COMPONENT(RentaisenFieldFace, Component)
public:
    struct Stage {
        int FieldId = 0;
        int LayerId = 1;

        bool operator==(const Stage&) const = default;
    };
    struct Look {
        Ref<Sprite> Picture;
        Ref<Sprite> Background; // behind a picture that leaves room for it
        std::string SubName;    // empty: the field's own
        bool IsFinish = false;
    };
    void Show(Stage inStage, Look inLook);
    void SetNumber(const std::string& inNumber); // the same on both sides

    const Stage& ShownStage() const { return m_stage; }
    CanvasGroup& Group() const { return *m_canvasGroup; }

private:
    Ref<CanvasGroup> m_canvasGroup;
    Ref<Image> m_pictureImage, m_backgroundImage;
    Ref<Text> m_numberText, m_mainNameText, m_subNameText;
    std::vector<Ref<Image>> m_difficultyMeterImageArray;
    Ref<GameObject> m_finishIconGO;

    Stage m_stage;
};

// A thumbnail with two sides, one of which can be seen. It is the one that a sortie goes to.
class QuestTopFieldItemRentaisen final : public QuestTopEventFieldItem {
    COMPONENT(QuestTopFieldItemRentaisen, QuestTopEventFieldItem)
public:
    using Stage = RentaisenFieldFace::Stage;
    using Look = RentaisenFieldFace::Look;

    void UpdateData(Field inField) override;
    void SetNormal(Stage inStage, Look inLook);
    void SetSpecial(Stage inStage, Look inLook); // behind the normal side
    bool IsSpecialThumbnail() const { return m_hasSpecialSide; }
    const Stage& SelectedStage() const { return visibleFace().ShownStage(); }

    void SetSelect(bool inIsSelected) override;
    void SetThumbnailDisplay(); // turns it over, at once
    Task<> ShakeEffect(float inDuration, float inStrength, CancellationToken inToken);
    Task<> FadeEffect(float inDuration, CancellationToken inToken); // turns it over

    // What a sortie would go to, when the thumbnail is chosen, and when a chosen one has turned over.
    const Observable<Stage>& UpdateFieldObservable() const { return m_updateFieldSubject; }
    const Observable<Unit>& OnSelectEffectObservable() const { return m_onSelectEffectSubject; }

private:
    void awake() override;
    RentaisenFieldFace& visibleFace() const { return m_isTurned ? *m_specialFace : *m_normalFace; }
    void turnOver();

    Ref<RentaisenFieldFace> m_normalFace, m_specialFace;
    Ref<Button> m_effectButton;

    bool m_hasSpecialSide = false, m_isTurned = false, m_isSelect = false;
    Subject<Stage> m_updateFieldSubject;
    Subject<> m_onSelectEffectSubject;
};

}
