type Headers = Record<string, string>;

/** A packaged picture or an address. */
export type CachedImageSource = number | { uri?: string | null; headers?: Headers } | null | undefined;

export interface CachedImageRequest {
  source: CachedImageSource;
  version?: string;
  /** A private picture belongs to one owner. */
  scope?: 'public' | 'private';
  ownerId?: string;
}

interface RemoteSource {
  uri: string;
  headers?: Headers;
  cacheKey?: string;
}

export type CachedImagePlan =
  | { kind: 'empty' }
  | { kind: 'asset'; source: number; cachePolicy: 'none'; recyclingKey: string }
  | {
      kind: 'remote';
      source: RemoteSource;
      cachePolicy: 'none' | 'memory' | 'memory-disk';
      cacheKey: string | null;
      recyclingKey: string;
    };

const CREDENTIAL_HEADERS = ['authorization', 'cookie', 'x-auth-token'];

function credentialMaterial(headers: Headers = {}): string {
  const names = Object.keys(headers);
  return CREDENTIAL_HEADERS.flatMap((credential) => {
    const name = names.find((candidate) => candidate.toLowerCase() === credential);
    const value = name ? String(headers[name]).trim() : '';
    return value ? [`${credential}:${value}`] : [];
  }).join('\n');
}

/** 32-bit FNV-1a: tells sessions apart without holding the credential. */
function fingerprint(material: string): string {
  let hash = 2166136261;
  for (let index = 0; index < material.length; index += 1)
    hash = Math.imul(hash ^ material.charCodeAt(index), 16777619);
  return (hash >>> 0).toString(16);
}

/** Where a picture may be kept and under which key: nothing private reaches the disk or another owner. */
export function planCachedImage({ source, version, scope, ownerId }: CachedImageRequest): CachedImagePlan {
  if (typeof source === 'number')
    return { kind: 'asset', source, cachePolicy: 'none', recyclingKey: `asset:${source}` };

  const uri = typeof source?.uri === 'string' ? source.uri.trim() : '';
  if (!uri) return { kind: 'empty' };

  const headers = source?.headers;
  const material = credentialMaterial(headers);
  const versionKey = version?.trim() ?? '';
  const owner = ownerId?.trim() ?? '';
  const remote = { uri, ...(headers && { headers }) };

  if (!material && scope !== 'private') {
    const cacheKey = `public:${versionKey}:${uri}`;
    return {
      kind: 'remote',
      source: { ...remote, cacheKey },
      cachePolicy: 'memory-disk',
      cacheKey,
      recyclingKey: cacheKey,
    };
  }
  if (!owner)
    return {
      kind: 'remote',
      source: remote,
      cachePolicy: 'none',
      cacheKey: null,
      recyclingKey: `nocache:${versionKey}:${material ? fingerprint(material) : 'anon'}:${uri}`,
    };

  const cacheKey = `private:${owner}:${versionKey}:${material ? fingerprint(material) : 'session'}:${uri}`;
  return {
    kind: 'remote',
    source: { ...remote, cacheKey },
    cachePolicy: 'memory',
    cacheKey,
    recyclingKey: cacheKey,
  };
}
