/** One "@", no white space, and a dot after it with something on both sides. */
export const hasEmailForm = (email: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email);
