#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/Widgets/Pages/PagerSetup.h"

namespace Engine {
class AudioClip;
class JsonValue;
}

namespace Morvek {

// The base of lists that show page after page: it brings the paged view's own assets, and the sound of a turned page.
// A subclass has them loaded in one of the two ways, builds the view with m_setupClass, and calls InitializePageViewer.
class BaseScrollController : public Component {
    COMPONENT(BaseScrollController, Component)
public:
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // For screens that load by paths and hand out the assets afterwards.
    virtual void SetBundleLoadList(std::vector<std::string>& ioPathList);
    virtual void BundleInitialize(const LoadedAssets& inAssets);

    virtual void InitializePageViewer();
    virtual void UpdateData(const JsonValue& inData, bool inCanClear);
    virtual void UpdatePage(int inPageIndex) { } // -1: the present one anew

protected:
    virtual void clearJsonData(const JsonValue& inData) { }
    virtual ArrowDataSetup getArrowBasicSettings() const { return {.ParentTrans = m_arrowTrans}; }
    virtual std::string getArrowAssetPath() const;
    virtual std::string getPagerAssetPath() const;

    int getCurrentPageUpdate() const { return m_setupClass.GetCurrentPage() - 1; } // the page of the left slot

    template<class T>
    static int getPageAmount(const std::vector<T>& inList, int inPerPage)
    {
        return inPerPage > 0 ? (int(inList.size()) + inPerPage - 1) / inPerPage : 0;
    }
    // The entries of the page so far from the given one: fewer on the last page, none beyond the ends.
    template<class T>
    static std::vector<T> getItemsToSetOnPage(const std::vector<T>& inList, int inCurrentPage, int inLastPage,
                                              int inPageOffset, int inPerPage)
    {
        const int page = inCurrentPage + inPageOffset;
        if (page < 0 || page > inLastPage || page >= getPageAmount(inList, inPerPage))
            return {};
        const int first = page * inPerPage;
        return {inList.begin() + first, inList.begin() + std::min(first + inPerPage, int(inList.size()))};
    }

    // Where the paged view, its arrows and its number bar go. What has no place isn't loaded.
    OptionalRef<GameObject> m_scrollViewTrans;
    OptionalRef<GameObject> m_arrowTrans;
    OptionalRef<GameObject> m_pagerTrans;
    PagerSetup m_setupClass;

private:
    std::vector<Asset> ownAssets();

    Ref<AudioClip> m_turnPageSeClip;
};

}
