#pragma once
#include <QString>

#include "engine/callback.h"

void ShowNetworkAlert(const QString& button, Callback<bool> tapped = {});
// After a call that failed: a server that refused has said why in an alert of its own, a silent line has not.
void ExplainFailure();
