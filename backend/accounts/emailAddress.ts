const MAX_LENGTH = 64;

export const normalizeEmail = (email: string): string => email.trim().toLowerCase();

/** One "@", no white space, and a dot after it with something on both sides. */
export const isEmailAddress = (email: string): boolean =>
  email.length <= MAX_LENGTH && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email);
