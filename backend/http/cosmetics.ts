import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import path from 'node:path';
import type { Service } from '../service';
import { authenticate } from './authenticate';

const PORTRAITS = path.join(__dirname, '../../assets/portraits');

export function cosmeticsRoutes(api: FastifyInstance, service: Service): void {
  api.get('/cosmetics/balance', async (request) => {
    const { clubCoins, nameGlow } = authenticate(service, request);
    return { balance: clubCoins, nameGlow };
  });

  // Pictures are loaded by the image views, which send no token.
  void api.register(fastifyStatic, { root: PORTRAITS, prefix: '/cosmetics/appearance/', maxAge: '1d' });
}
