export const openUrl = async (url: string): Promise<void> => {
  window.open(url, '_blank', 'noopener,noreferrer');
};

// A page cannot open the browser's settings.
export const openAppSettings = async (): Promise<void> => undefined;
