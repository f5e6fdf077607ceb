export const noteStyle = { color: '#C9D6CE', fontSize: 12, lineHeight: 17 } as const;
