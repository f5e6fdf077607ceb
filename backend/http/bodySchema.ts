type Properties = Record<string, object>;

/** What a body must hold, and what it may. A wrong one is refused before its route sees it. */
export const bodyOf = (required: Properties, optional: Properties = {}) => ({
  body: { type: 'object', required: Object.keys(required), properties: { ...required, ...optional } },
});

export const text = (maxLength: number) => ({ type: 'string', minLength: 1, maxLength });
