/** With word joiners, for no line may end inside "e-mail". */
export const keepEmailWhole = (text: string): string => text.replaceAll('e-mail', 'e\u2060-\u2060mail');
