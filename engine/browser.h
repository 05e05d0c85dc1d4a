#pragma once
#include <QString>

// Opens a web page, or a page of the phone's app store, outside the app. Returns false if the URL is of any
// other kind or can't be opened.
bool OpenInBrowser(const QString& url);
