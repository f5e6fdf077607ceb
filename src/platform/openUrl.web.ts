/** Another program opens beside the page; a window of its own would stay behind empty. */
export const openUrl = async (url: string): Promise<void> => {
  if (/^(mailto|tel|whatsapp|geo):/i.test(url)) window.location.assign(url);
  else window.open(url, '_blank', 'noopener,noreferrer');
};

// A page cannot open the browser's settings.
export const canOpenAppSettings = false;

export const openAppSettings = async (): Promise<void> => undefined;
