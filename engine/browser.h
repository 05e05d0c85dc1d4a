#pragma once
#include <QString>

// Opens a web page or an app store page outside the app. Returns false if the URL is of any other kind or
// can't be opened.
bool OpenInBrowser(const QString& url);
