#pragma once

#include "Engine/Store/Store.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// For the store. The surveys that events have are called Research.
class SurveyManager final : public SingletonMonoBehaviour<SurveyManager> {
    COMPONENT(SurveyManager, Component)
public:
    // Tells the server in which currency the store prices this product.
    Task<> SurveyIAP_IsoCode(StoreProduct::Metadata inMetadata, CancellationToken inToken);
};

}
