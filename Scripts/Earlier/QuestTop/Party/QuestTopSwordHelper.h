#pragma once

#include "Scripts/Common/SwordCells/SwordHelper.h"

namespace Morvek {

// A member of the party that may set out, whose cell shows one of three faces: the sword itself, its values or its
// equipment. View: UI/Quest/SortieMember.
class QuestTopSwordHelper final : public SwordHelper {
    COMPONENT(QuestTopSwordHelper, SwordHelper)
public:
    void ShowFace(int inIndex); // one that there isn't: the first
    void ShowNextFace() { ShowFace(DisplayIndex + 1); }
    int DisplayIndex = 0;

    void SetRestrictMask(bool inIsMasked); // over a sword that may not join

private:
    void makeFaceList();

    Ref<GameObject> m_thumbnailGO; // the thumbnail's place, beside all faces
    Ref<GameObject> m_restrictMaskGO;
    std::vector<Ref<GameObject>> m_changeDisplayList;
};

}
