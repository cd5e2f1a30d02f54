#include "engine/render/Material.h"

#include "engine/assets/XmlAsset.h"
#include "engine/core/Described.h"
#include "engine/core/Log.h"
#include "engine/render/AssetCache.h"
#include "engine/scene/SceneFileValue.h"

#include <stdexcept>

namespace engine {

namespace {

struct Property {
    std::string_view name;
    float Material::* number = nullptr;
    Color Material::* color = nullptr;
    TextureRef Material::* texture = nullptr;
    bool (*belongs)(Material::Look look) = [](Material::Look) { return true; };
};

bool IsShield(Material::Look look) {
    return look == Material::Look::Shield;
}
bool IsVines(Material::Look look) {
    return look == Material::Look::Vines;
}
bool IsOpaque(Material::Look look) {
    return look == Material::Look::Lit || look == Material::Look::Plain || look == Material::Look::Vines;
}
bool SupportsEmission(Material::Look look) {
    return look != Material::Look::Shield;
}

const Property properties[] = {
    {"Color", nullptr, &Material::color},
    {"_BaseColor", nullptr, &Material::color},
    {"_TintColor", nullptr, &Material::color},
    {"MainTexture", nullptr, nullptr, &Material::texture},
    {"_MainTex", nullptr, nullptr, &Material::texture},
    {"_BaseMap", nullptr, nullptr, &Material::texture},
    {"EmissionColor", nullptr, &Material::emissionColor, nullptr, SupportsEmission},
    {"EmissionMap", nullptr, nullptr, &Material::emissionTexture, SupportsEmission},
    {"OutlineWeight", &Material::outlineWeight, nullptr, nullptr, IsOpaque},
    {"OutlineColor", nullptr, &Material::outlineColor, nullptr, IsOpaque},
    {"Grow_", &Material::grow, nullptr, nullptr, IsVines},
    {"_RimColor", nullptr, &Material::rimColor, nullptr, IsShield},
    {"_InnerColor", nullptr, &Material::innerColor, nullptr, IsShield},
};

const Property* Find(std::string_view name, Material::Look look) {
    for (auto& property : properties)
        if (property.name == name)
            return property.belongs(look) ? &property : nullptr;
    return nullptr;
}

std::optional<Material::Look> BuiltInLook(std::string_view name) {
    using enum Material::Look;
    for (auto [known, look] : {std::pair{"lit", Lit},
                               {"plain", Plain},
                               {"transparent", Transparent},
                               {"additive", Additive},
                               {"shield", Shield}})
        if (name == known)
            return look;
    return std::nullopt;
}

void ReadFile(const std::string& name, Material& material) {
    const auto document = ReadXmlAsset(name, "material");
    for (auto attribute : document.child("material").attributes())
        if (!VisitMember(material, attribute.name(), [&](auto& value) { ParseValue(attribute.value(), value); }))
            throw std::runtime_error("unknown attribute \"" + std::string(attribute.name()) + "\"");
}

} // namespace

std::shared_ptr<Material> Material::Load(const std::string& name) {
    static AssetCache<Material> cache;
    return cache.Get(name, [&] {
        auto material = std::make_shared<Material>();
        if (auto look = BuiltInLook(name)) {
            material->look = *look;
            return material;
        }
        try {
            ReadFile(name, *material);
        } catch (const std::exception& error) {
            Log::Fault(name + ": " + error.what());
        }
        return material;
    });
}

float Material::GetFloat(std::string_view property) const {
    auto* found = Find(property, look);
    return found && found->number ? this->*found->number : 0;
}

void Material::SetFloat(std::string_view property, float value) {
    if (auto* found = Find(property, look); found && found->number)
        this->*found->number = value;
}

void Material::SetColor(std::string_view property, Color value) {
    if (auto* found = Find(property, look); found && found->color)
        this->*found->color = value;
}

void Material::SetTexture(std::string_view property, std::shared_ptr<Texture> value) {
    if (auto* found = Find(property, look); found && found->texture)
        this->*found->texture = std::move(value);
}

} // namespace engine
