import { shareFile } from '../../platform/shareFile';
import { apiUrl } from '../../services/api';
import { MomentCaptureError, momentShareText, type Moment, type MomentDefaults } from './moments';

/** False where the platform shares no files. */
export const canShareOutside = shareFile !== null;

/** Ends when the share sheet closes, whatever the player has done there. */
export async function shareMomentExternally(moment: Moment, shown: MomentDefaults): Promise<void> {
  if (!shareFile) throw new MomentCaptureError('Compartilhamento indisponível nesta versão do aplicativo.');
  // Other characters could lead to another folder.
  const name = moment.id.slice(0, 8).replace(/[^\w-]/g, '');
  const isThere = await shareFile({
    address: apiUrl(moment.url),
    filename: `pedravox-momento-${name}.webp`,
    mime: 'image/webp',
    title: momentShareText(moment, shown),
  });
  if (!isThere)
    throw new MomentCaptureError(
      'Não foi possível obter a imagem. Abra Meus momentos de novo e tente outra vez.',
    );
}
