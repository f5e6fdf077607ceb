import { useEffect } from 'react';
import { initAmbientMusic } from '../theme/sound/ambientMusic';

export function AmbientMusicHost() {
  useEffect(() => void initAmbientMusic(), []);
  return null;
}
