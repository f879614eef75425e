export const OAuthClientType = {
  ServerSideApp: "server_side_app",
  JavascriptApp: "javascript_app",
  Mobile: "mobile",
} as const;
export type OAuthClientType = (typeof OAuthClientType)[keyof typeof OAuthClientType];

export interface ClientScope {
  scope: string;
  /** Users can't refuse it. */
  required: boolean;
}

/** An application that signs users in through the accounts service. */
export interface OAuthClient {
  id: string;
  client_id?: string;
  name: string;
  /** Holds all redirect URIs: see `redirect-uris.ts`. */
  redirect_uri: string;
  type: OAuthClientType;
  /** Only in the record of a single client. */
  scopes?: ClientScope[];
}

export type NewOAuthClient = Pick<OAuthClient, "name" | "type" | "redirect_uri">;

export const getClientIdentifier = ({ client_id, id }: Pick<OAuthClient, "client_id" | "id">): string =>
  client_id ?? id;
