#pragma once

#include "Engine/Core/Static.h"
#include "Scripts/Api/Repository/Records/RGuide.h"

namespace Morvek {

// What is particular to the kind of map that the board shows. So far it only keeps what the fox will say there.
class AbstractQuestMapSetter {
public:
    AbstractQuestMapSetter() { *s_current = this; }
    AbstractQuestMapSetter(const AbstractQuestMapSetter&) = delete;
    virtual ~AbstractQuestMapSetter()
    {
        if (*s_current == this)
            *s_current = nullptr;
    }
    static AbstractQuestMapSetter* Current() { return *s_current; } // none away from the board

    void SetInfoFoxList(const std::vector<RInfoForSituation>& inInfo)
    {
        m_infoList.insert(m_infoList.end(), inInfo.begin(), inInfo.end());
    }

protected:
    std::vector<RInfoForSituation> m_infoList;

private:
    inline static Static<AbstractQuestMapSetter*> s_current;
};

}
