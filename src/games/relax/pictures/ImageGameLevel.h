#pragma once

#include "engine/core/Event.h"
#include "engine/core/Random.h"

#include <algorithm>
#include <numeric>

namespace games::relax {

enum class ImageGameItemStatus { None = 0, Skipped = 1, Failed = 2, Done = 3 };
enum class ImageLevelStatus { NotStarted = 0, Started = 1, Completed = 2 };

template <class T>
struct ImageGameItem {
    T Value;
    ImageGameItemStatus Status = ImageGameItemStatus::None;
};

/// The pictures of a level, and a queue of those still to be shown. Skipped pictures move to the end of the queue.
template <class T>
class ImageGameLevel {
public:
    /// Despite its name, raised for the first skipped picture after each ResetLevel().
    engine::Event<> OnNotSkippedLeft;

    int CountDone() const { return countDone; }
    int CountSkip() const { return countSkip; }
    int CountFail() const { return countFail; }
    int CountAll() const { return int(images.size()); }
    int CountInGame() const { return int(queue.size()); }
    /// Despite its name, returns true if any picture has been skipped since ResetLevel().
    bool NotSkippedLeft() const { return notSkippedLeft; }
    ImageLevelStatus Status() const { return status; }
    void SetLevelStatus(ImageLevelStatus value) { status = value; }
    const ImageGameItem<T>& CurrentItem() const { return images.at(queue.at(0)); }
    bool NextItemExsists() const { return queue.size() > 1; }

    void ChangeImagesList(const std::vector<T>& newImages, bool shuffle) {
        shuffleMode = shuffle;
        images.clear();
        for (auto& image : newImages)
            images.push_back({image});
        ResetLevel();
    }

    void ResetLevel() {
        countDone = countSkip = countFail = 0;
        notSkippedLeft = false;
        status = ImageLevelStatus::NotStarted;
        for (auto& image : images)
            image.Status = ImageGameItemStatus::None;
        queue.resize(images.size());
        std::iota(queue.begin(), queue.end(), size_t(0));
        if (shuffleMode)
            engine::Random::Shared().Shuffle(queue);
    }

    bool SkipCurrentItem() { return ChangeCurrentItemStatus(ImageGameItemStatus::Skipped); }
    bool EndCurrentItem(bool isDone) {
        return ChangeCurrentItemStatus(isDone ? ImageGameItemStatus::Done : ImageGameItemStatus::Failed);
    }
    bool ChangeCurrentItemStatus(ImageGameItemStatus newStatus) {
        if (queue.empty())
            return false;
        images[queue.front()].Status = newStatus;
        switch (newStatus) {
        case ImageGameItemStatus::None:
            return true;
        case ImageGameItemStatus::Skipped:
            return Skip();
        case ImageGameItemStatus::Failed:
            ++countFail;
            break;
        case ImageGameItemStatus::Done:
            ++countDone;
            break;
        }
        queue.erase(queue.begin());
        return true;
    }

private:
    bool Skip() {
        if (!NextItemExsists())
            return false;
        if (!std::exchange(notSkippedLeft, true))
            OnNotSkippedLeft();
        ++countSkip;
        std::ranges::rotate(queue, queue.begin() + 1);
        return true;
    }

    bool shuffleMode = false;
    ImageLevelStatus status = ImageLevelStatus::NotStarted;
    /// Numbers of completed, skipped and failed pictures since ResetLevel(). A picture fails when its time runs out.
    int countDone = 0, countSkip = 0, countFail = 0;
    bool notSkippedLeft = false;
    std::vector<ImageGameItem<T>> images;
    std::vector<size_t> queue; ///< indices into `images`; the first one is shown
};

} // namespace games::relax
