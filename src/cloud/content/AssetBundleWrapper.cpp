#include "cloud/content/AssetBundleWrapper.h"

#include "engine/assets/BundleCache.h"

namespace cloud {

void AssetBundleWrapper::Unload() const {
    engine::BundleCache::Get().Unload(name);
}

} // namespace cloud
