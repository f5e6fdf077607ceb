import type { FastifyRequest } from 'fastify';

/** The id that the app gives to its installation; whatever has none is known by where it calls from. */
export const deviceOf = ({ headers, ip }: FastifyRequest): string => {
  const id = headers['x-device-id'];
  return typeof id === 'string' && /^[\w.-]{12,128}$/.test(id) ? id : ip;
};
