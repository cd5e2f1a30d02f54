#include "framework/phone/AndroidBluetoothProvider.h"

#include "engine/host/Phone.h"

namespace framework {

namespace {

void Report(AndroidJavaCallback* callback, engine::BluetoothState state) {
    callback->onInvoke(int(state));
}

} // namespace

AndroidBluetoothProvider::AndroidBluetoothProvider() {
    // Adapter events are raised on another thread, so relay them to the main thread.
    const auto raise =
        engine::RelayToMainThread(engine::Callback<int>(this, &AndroidBluetoothProvider::OnStatusCallback));
    statusCallback = std::make_shared<AndroidJavaCallback>([raise](int code) { raise(code); }, nullptr, false);
    engine::Phone::Get().onBluetoothStateChanged.Add({statusCallback, &Report});
}

bool AndroidBluetoothProvider::IsBluetoothEnabled() const {
    return engine::Phone::Get().IsBluetoothOn();
}

bool AndroidBluetoothProvider::EnableBluetoothViaAdapter() {
    engine::Phone::Get().SetBluetooth(true);
    return true;
}

void AndroidBluetoothProvider::EnableBluetoothViaIntent() {
    engine::Phone::Get().RequestBluetoothOn();
}

void AndroidBluetoothProvider::DeInit() {
    engine::Phone::Get().onBluetoothStateChanged.Remove({statusCallback, &Report});
    statusCallback->Reset();
}

void AndroidBluetoothProvider::OnStatusCallback(int code) {
    OnBluetoothStatusChanged.Raise(EBluetoothStatus(code));
}

} // namespace framework
