/** Only a page has to wait for its pictures and fonts. */
export {};
