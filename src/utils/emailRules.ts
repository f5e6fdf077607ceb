export const EMAIL_MAX_LENGTH = 64;

/** One "@", no white space, and a dot after it with something on both sides. */
export const hasEmailForm = (email: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email);

/** One that an account can have. */
export const isEmailAddress = (email: string): boolean =>
  email.length <= EMAIL_MAX_LENGTH && hasEmailForm(email);

/** As it is sent, and as two of them are compared. */
export const normalizeEmail = (email: string): string => email.trim().toLowerCase();

export const registerEmailsMatch = (email: string, confirmation: string): boolean =>
  normalizeEmail(email) === normalizeEmail(confirmation);

export const REGISTER_EMAIL_MISMATCH = 'Os e-mails não são iguais. Confira e digite de novo.';
