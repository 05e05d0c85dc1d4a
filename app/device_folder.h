#pragma once
#include <QString>

// Makes the app keep all its data in `folder`, which must be new, empty, or created by this function or an
// earlier version of the app. Other folders may contain files that the app would overwrite or delete: for
// them, changes nothing and throws a std::runtime_error with a message for the user.
void UseDeviceFolder(const QString& folder);
