#pragma once
#include <QString>

// Opens a web page, or a page of the phone's app store, outside the app. Returns false for any other URL, or
// if that fails.
bool OpenInBrowser(const QString& url);
