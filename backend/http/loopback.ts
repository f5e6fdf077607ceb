const HOST = String.raw`(localhost|127\.0\.0\.1|\[::1\])(:\d+)?`;

export const LOOPBACK_HOST = new RegExp(`^${HOST}$`);

/** The app's own pages, from whatever port they come. */
export const LOOPBACK_ORIGIN = new RegExp(`^https?://${HOST}$`);
