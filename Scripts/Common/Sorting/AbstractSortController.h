#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Sorting/SortPopupArguments.h"

namespace Morvek {

// How one list is sorted and filtered, in two copies: the applied settings, which the list is made from, and the
// preview, which the sort popup edits. The list owns it; nothing of it is stored.
class AbstractSortController : public Counted {
public:
    // The preview, whenever an edit has changed other toggles than the one that was pressed.
    const Observable<SortPopupResetArguments>& OnRefreshSortObservable() const { return m_refreshSortSubject; }

    // Both copies return to the start values; the list follows with the next confirmation.
    void ResetSelection(bool inIsPublished);
    virtual void ApplyPreview() = 0;
    // Discards the preview, and tells how the toggles stand for the applied settings.
    virtual SortPopupResetArguments OnPressCancelSort() = 0;

protected:
    static constexpr int ALL_TYPES = 0; // of swords, soldiers and horses alike

    virtual SortPopupResetArguments previewArguments() const = 0;
    virtual void onResetSelection() = 0;
    void triggerUpdate() const { m_refreshSortSubject.Send(previewArguments()); }

    // Takes the value out of the set, or puts it in.
    template<class T>
    static void toggle(std::set<T>& ioSet, T inValue)
    {
        if (!ioSet.erase(inValue))
            ioSet.insert(inValue);
    }
    // A press on a type, where either all types are chosen or at least one.
    void toggleType(std::set<int>& ioPreviewTypes, int inType) const;
    static bool hasType(const std::set<int>& inTypes, int inType);

private:
    Subject<SortPopupResetArguments> m_refreshSortSubject;
};

}
