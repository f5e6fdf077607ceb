/** Who sees this has the app. */
export const AndroidAppCard = () => null;
