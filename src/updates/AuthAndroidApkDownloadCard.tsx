/** Who sees this has the app. */
export const AuthAndroidApkDownloadCard = () => null;
