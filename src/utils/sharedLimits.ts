// The app asks for no more than the service takes: both read it here.

/** Letters of a message in the chat, and of what is written beside a moment there. */
export const CHAT_TEXT_LENGTH = 300;
/** Letters of a post on the wall, and of a reply to one. */
export const WALL_TEXT_LENGTH = 500;
export const POLL_OPTION_LENGTH = 100;
export const MOST_POLL_OPTIONS = 4;

/** Whole reais. Less than that is paid out when the account is closed. */
export const LEAST_WITHDRAWAL_BRL = 5;
