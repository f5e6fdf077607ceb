import { useEffect, useState } from 'react';
import { Button } from '../../theme/Button';
import { copyChallengeLink } from './shareChallenge';

const COPIED_MS = 1600;

export function CopyLinkButton({ url }: { url: string }) {
  const [copiedAt, setCopiedAt] = useState<number | null>(null);

  useEffect(() => {
    if (copiedAt === null) return undefined;
    const timer = setTimeout(() => setCopiedAt(null), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copiedAt]);

  const copy = async () => {
    if (await copyChallengeLink(url)) setCopiedAt(Date.now());
  };

  return (
    <Button
      title={copiedAt === null ? 'Copiar link' : 'Copiado!'}
      variant="quiet"
      onPress={() => void copy()}
    />
  );
}
