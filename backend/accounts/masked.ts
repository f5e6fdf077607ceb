/** Enough for the owner to know it again: (11) 9****-4321. */
export const maskedPhone = (phone: string): string =>
  `(${phone.slice(3, 5)}) ${phone[5]}****-${phone.slice(-4)}`;

export const maskedEmail = (email: string): string => email.replace(/^(.).*@/, '$1***@');
