#include "engine/assets/XmlAsset.h"

#include "engine/assets/AssetFiles.h"

#include <stdexcept>

namespace engine {

pugi::xml_document ReadXmlAsset(const std::string& name, const char* root) {
    auto text = ReadAsset(name);
    if (!text)
        throw std::runtime_error("no such file");
    pugi::xml_document document;
    if (auto result = document.load_buffer(text->data(), text->size()); !result)
        throw std::runtime_error(result.description());
    if (!document.child(root))
        throw std::runtime_error("expected a <" + std::string(root) + ">");
    return document;
}

bool IsNestedTooDeeply(pugi::xml_document& document) {
    struct Walker : pugi::xml_tree_walker {
        bool for_each(pugi::xml_node&) override { return depth() < 100; }
    } walker;
    return !document.traverse(walker);
}

} // namespace engine
