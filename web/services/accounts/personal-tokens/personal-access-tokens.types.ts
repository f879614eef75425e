export interface PersonalAccessToken {
  personal_token_id: string;
  name: string;
  /** The owner's account, which is the user name of Basic authentication. */
  account_id: string;
  created_at: string;
  /** Names of scopes, separated by commas. */
  scope: string;
}

export interface NewPersonalAccessToken {
  name: string;
  scope: string;
}

/** Only the response to the creation holds the token itself. */
export interface CreatedPersonalAccessToken extends PersonalAccessToken {
  personal_token: string;
}

export interface CheckedToken {
  account_id: string;
  scope: string;
}
