/*
 * Serves the pictures that players save from their matches: upload, list, deletion, status and the
 * image itself. An upload is authenticated, read as a form and checked, then turned into a fresh
 * WebP and handed to the moments store, at most once for a request id. The remaining routes pass
 * straight through to that store, and the image route is the one that asks for no token.
 */
import type { FastifyInstance } from 'fastify';
import sharp from 'sharp';
import type { Service } from '../service';
import { settings } from '../settings';
import { whenFree } from '../slowWork';
import { authenticate } from './authenticate';
import { ApiError, invalidRequest } from './errors';
import { readForm, type FormSender } from './forms';

interface ById {
  Params: { id: string };
}

/**
 * Room for the largest picture plus the text fields and boundaries of the form around it.
 */
const FORM_BYTES = settings.moments.largestBytes + settings.largestMessageBytes;

const isId = (field: unknown): field is string => typeof field === 'string' && field.length <= 64;

/**
 * Goes by the two bytes that open a JPEG, not by the type the sender claims. An empty buffer
 * yields undefined and so false.
 */
const isJpeg = (bytes: Buffer): boolean => bytes[0] === 0xff && bytes[1] === 0xd8;

/** Made anew, so that it is a picture and holds nothing else, such as the place where it was taken. */
async function readPicture(image: Blob) {
  const sent = Buffer.from(await image.arrayBuffer());
  const { longSide } = settings.moments;
  // The pixel limit keeps a small file from unpacking into a huge image. rotate without an angle
  // turns the picture as its Exif data says, which must happen here because the output no longer
  // carries that data.
  const picture = sharp(sent, { limitInputPixels: 4 * longSide ** 2 })
    .rotate()
    .resize(longSide, longSide, { fit: 'inside', withoutEnlargement: true })
    .webp({ quality: 84 });
  // sharp does its work only when toBuffer is called, so a file that is not a JPEG never waits for
  // a turn. A failed conversion becomes null and ends in the same answer.
  const made =
    isJpeg(sent) && (await whenFree(() => picture.toBuffer({ resolveWithObject: true })).catch(() => null));
  if (!made)
    throw new ApiError(400, 'MOMENT_UNREADABLE', 'Não deu para abrir a imagem. Tente salvar de novo.');
  const { data: bytes, info } = made;
  return { bytes, width: info.width, height: info.height };
}

export function momentRoutes(api: FastifyInstance, service: Service, senderOf: FormSender): void {
  const { social } = service;
  const { moments, repeats } = social;

  api.get('/social/moments/status', async (request) => {
    authenticate(service, request);
    return moments.status();
  });

  api.get('/social/moments', async (request) => moments.list(authenticate(service, request).id));

  api.post(
    '/social/moments',
    {
      bodyLimit: FORM_BYTES,
      // Before megabytes are read.
      onRequest: async (request, reply) => void senderOf(request, reply),
    },
    async (request) => {
      const { id: playerId } = authenticate(service, request);
      const form = await readForm(request);
      const [gameId, phase, requestId, image] = ['gameId', 'phase', 'requestId', 'image'].map((name) =>
        form.get(name),
      );
      // An image sent as plain text arrives as a string and fails the Blob check.
      const isComplete =
        isId(gameId) &&
        isId(requestId) &&
        (phase === 'PLAYING' || phase === 'RESULT') &&
        image instanceof Blob;
      if (!isComplete) throw invalidRequest();
      // The refusals come before readPicture, so a request that cannot succeed costs no image
      // work.
      await repeats.once(playerId, requestId, async () => {
        const game = moments.findGame(playerId, gameId);
        moments.refuseMore(playerId);
        social.refuseHurry(playerId);
        moments.add(playerId, { ...(await readPicture(image)), game });
      });
      return {};
    },
  );

  // The player's id goes along with the moment's, as the id alone does not show whose moment it
  // is.
  api.delete<ById>('/social/moments/:id', async (request) => {
    moments.remove(authenticate(service, request).id, request.params.id);
    return {};
  });

  // Image views and share sheets send no token.
  api.get<ById>('/social/moments/pictures/:id', async (request, reply) => {
    const bytes = moments.pictures.read(request.params.id);
    if (!bytes) throw new ApiError(404, 'PICTURE_GONE', 'Esta imagem expirou ou foi apagada.');
    // Only the device itself may cache the picture, and it may show its copy for up to an hour
    // without asking again.
    return reply.header('cache-control', 'private, max-age=3600').type('image/webp').send(bytes);
  });
}
