/** Only a web page can find itself inside another app's browser. */
export const InAppBrowserPopup = () => null;
