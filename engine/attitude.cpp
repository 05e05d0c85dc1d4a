#include "engine/attitude.h"

void Attitude::Start() {}
void Attitude::Stop() {}
std::optional<QQuaternion> Attitude::Read() { return {}; }
