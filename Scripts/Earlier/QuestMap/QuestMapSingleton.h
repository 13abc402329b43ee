#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Earlier/QuestMap/QuestMapHolder.h"

namespace Morvek {

// The way to the earlier map of the loaded scene: QuestMapBase::Instance(), or by its kind
//     QuestMapBase::GetInstance<QuestMapKoban>()
// Both are none on today's map, and where there is none.
template<class T>
class QuestMapSingleton : public SingletonMonoBehaviour<T, QuestMapHolder> {
public:
    using SingletonMonoBehaviour<T, QuestMapHolder>::Instance;

    template<std::derived_from<T> Map>
    static Ref<Map> GetInstance()
    {
        return dynamic_cast<Map*>(Instance().Get());
    }
};

}
