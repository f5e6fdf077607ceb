import { shareFile } from '../../platform/shareFile';
import type { Moment } from './moments';
import { shareMomentExternally } from './momentSharing';

jest.mock('../../platform/shareFile', () => ({ shareFile: jest.fn() }));
jest.mock('../../services/api', () => ({ apiUrl: (path: string) => `http://localhost${path}` }));

const share = shareFile as unknown as jest.Mock;
const moment = { id: '../a_b-c/d', url: '/m', mode: '', entryAmount: 5, prizeAmount: 9 } as Moment;

test('the shared file stays in its folder, and its title tells only what the player shows', async () => {
  share.mockResolvedValue(true);
  await shareMomentExternally(moment, { showEntry: false, showPrize: true });
  expect(share).toHaveBeenCalledWith({
    address: 'http://localhost/m',
    filename: 'pedravox-momento-a_b-c.webp',
    mime: 'image/webp',
    title: 'Meu momento no Pedravox · Partida · Prêmio R$\u00a09,00',
  });
});

test('a picture that the server no longer has is told as such', async () => {
  share.mockResolvedValue(false);
  await expect(shareMomentExternally(moment, { showEntry: false, showPrize: false })).rejects.toThrow(
    'Não foi possível obter a imagem.',
  );
});
