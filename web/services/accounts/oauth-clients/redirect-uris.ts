/** A client's redirect URIs are stored as one text, with blanks between them. */
export const splitRedirectUris = (text: string): string[] => text.split(/\s+/).filter(Boolean);

export const joinRedirectUris = (uris: readonly string[]): string => uris.join(" ");
