#include "game_host/session/VAVGameProvider.h"

#include "engine/scene/World.h"
#include "game_host/scheduler/LogUtil.h"
#include "game_host/session/GameManagers.h"

namespace game_host {

VAVGameProvider::VAVGameProvider() = default;
VAVGameProvider::~VAVGameProvider() = default;

VAVGameProvider* VAVGameProvider::Create(bool withDontDestroy, IGameDataControlProvider& control,
                                         IGameContent& content) {
    auto& world = engine::World::Get();
    if (world.Find<VAVGameProvider>(true)) {
        LogUtil::LogError("VAVGameProvider", "delete other VAVGameProvider");
        return nullptr;
    }
    auto& object = world.ActiveScene().Add("- VAVGameProvider -");
    if (withDontDestroy) {
        world.KeepAcrossScenes(object);
        // At exit, a scene's objects are destroyed in order. Put this object first, so that it is destroyed before the
        // objects it needs.
        object.SetSiblingIndex(0);
    }
    auto& provider = object.Add<VAVGameProvider>();
    provider.control = &control;
    provider.content = &content;
    provider.status = std::make_unique<GameStatusProvider>(provider, control);
    provider.managers = std::make_unique<GameManagers>(object, *provider.status, control);
    return &provider;
}

void VAVGameProvider::Initialize() {
    engine::Log::Info("Devices count: " + std::to_string(DevicesCount()));
    for (int id = 0; id < DevicesCount(); ++id)
        devices.push_back(control->CreateDevice(id));
    status->AttachDevices(devices);
    managers->Initialize();
    initialized = true;
}

void VAVGameProvider::DeInitialize() {
    initialized = false;
    status->DeInitialize();
    managers->DeInitialize();
    status->OnGameExit();
}

IGameStatus& VAVGameProvider::Status() const {
    return *status;
}

IGameManagers& VAVGameProvider::Managers() const {
    return *managers;
}

IGameDevice* VAVGameProvider::GetDeviceFor(int id) const {
    return size_t(id) < devices.size() ? devices[size_t(id)].get() : nullptr;
}

void VAVGameProvider::InvokeGameEntered() {
    status->InvokeGameEntered();
}

void VAVGameProvider::InvokeGameExiting() {
    status->InvokeGameExiting();
}

void VAVGameProvider::ForceInvokeVavStatusChanged() {
    status->ForceInvokeGamePausesChanged();
}

void VAVGameProvider::ForceInvokeVavGameTimeOut() {
    status->OnGameEndTimeOut();
}

void VAVGameProvider::CallInUpdate(std::function<void()> action) {
    updateActions.push_back(std::move(action));
}

void VAVGameProvider::OnFrame(float) {
    for (auto& action : std::exchange(updateActions, {}))
        action();
}

void VAVGameProvider::OnDestroyed() {
    if (initialized)
        DeInitialize();
}

} // namespace game_host
