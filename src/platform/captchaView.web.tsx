import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CaptchaViewProps } from './captchaView';

/** The page may not lead the app itself elsewhere. */
const SANDBOX = 'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox';

export const hasCaptchaView = true;

/** Fills its parent with the page, which has its own address for the sake of its scripts. A new `key` loads it anew. */
export function CaptchaView({ address, onMessage }: CaptchaViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [strayed, setStrayed] = useState(0);

  const receive = useEffectEvent(({ source, origin, data }: MessageEvent<unknown>) => {
    const isFromPage = source === frame.current?.contentWindow && origin === window.location.origin;
    if (isFromPage && typeof data === 'string') onMessage(data);
  });

  useEffect(() => {
    const listen = (event: MessageEvent<unknown>) => receive(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  return (
    <iframe
      key={strayed}
      ref={frame}
      title="Verificação anti-bot"
      sandbox={SANDBOX}
      src={address}
      // A document that cannot be looked into is another page than this one: back to the start.
      onLoad={({ currentTarget }) => {
        if (!currentTarget.contentDocument) setStrayed((times) => times + 1);
      }}
      style={{ width: '100%', height: '100%', border: 0 }}
    />
  );
}
