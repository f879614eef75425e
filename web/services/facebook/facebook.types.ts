export interface FacebookLoginResponse {
  /** `connected`: the user is logged in and has authorized the app. */
  status: "connected" | "not_authorized" | "unknown";
  /** Has a `code` in place of a token when the login asked for one. */
  authResponse: { accessToken?: string; code?: string } | null;
}

export interface FacebookLoginParams {
  scope?: string;
  config_id?: string;
  response_type?: "code";
  override_default_response_type?: boolean;
}

export interface FacebookLoginState {
  status: FacebookLoginResponse["status"];
  token: string | null;
  isInitialized: boolean;
}

export interface GraphApiError {
  code: number;
  message?: string;
  type?: string;
  error_subcode?: number;
  error_user_title?: string;
  error_user_msg?: string;
  fbtrace_id?: string;
}

export interface GraphApiResponse {
  error?: GraphApiError;
}

/** A page that the logged-in user manages. */
export interface Fanpage {
  id: string;
  name: string;
}

/** The part of Meta's SDK that we use. It serves the app that it was last initialized for. */
export interface FacebookSdk {
  init: (options: { appId: string; version: string; debug: boolean }) => void;
  getLoginStatus: (callback: (response: FacebookLoginResponse) => void, skipCache: boolean) => void;
  login: (callback: (response: FacebookLoginResponse) => void, params: FacebookLoginParams) => void;
  api: (path: string, params: object, callback: (response?: GraphApiResponse) => void) => void;
}
