/** What a body must hold. A wrong one is refused before its route sees it. */
export const bodyOf = (properties: Record<string, object>) => ({
  body: { type: 'object', required: Object.keys(properties), properties },
});

export const text = (maxLength: number) => ({ type: 'string', minLength: 1, maxLength });
