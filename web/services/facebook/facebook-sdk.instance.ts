import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { loadScript } from "@/foundation/third-party-scripts/load-script";
import type { FacebookLoginParams, FacebookLoginResponse, FacebookSdk, GraphApiResponse } from "./facebook.types";
import { FacebookSDKError, toFacebookSdkErrorCode } from "./facebook-sdk-error";

declare global {
  interface Window {
    FB?: FacebookSdk;
  }
}

const GRAPH_VERSION = "v23.0";
/** The SDK never calls back when a content blocker stops its requests. */
const RESPONSE_TIMEOUT = 15_000;

type SdkResult<Response> = { response: Response; error: null } | { response: null; error: FacebookSDKError };

async function toResult<Response>(run: () => Promise<Response>): Promise<SdkResult<Response>> {
  try {
    return { response: await run(), error: null };
  } catch (originalError) {
    if (originalError instanceof FacebookSDKError) return { response: null, error: originalError };
    return { response: null, error: new FacebookSDKError("SDKNotInitialized", { originalError }) };
  }
}

/** Returns an operation's response or throws its error. */
export async function unwrapSdk<Response>(call: Promise<SdkResult<Response>>): Promise<Response> {
  const { response, error } = await call;
  if (error) throw error;
  return response;
}

const awaitCallback = <Response>(call: (callback: (response: Response) => void) => void) =>
  new Promise<Response>((resolve, reject) => {
    const timer = setTimeout(() => reject(new FacebookSDKError("ServiceUnavailable")), RESPONSE_TIMEOUT);
    call((response) => {
      clearTimeout(timer);
      resolve(response);
    });
  });

/** Meta's SDK with promises. Its operations never throw: every failure is a value. */
export const facebookSdk = singleton(() => {
  let loading: Promise<void> | undefined;
  let isDebug = false;

  function load(): Promise<void> {
    const { element, loaded } = loadScript(getConfig().omnichannels.metaSdkUrl, { id: "facebook-jssdk" });
    return loaded.catch((error) => {
      element.remove();
      loading = undefined;
      throw error;
    });
  }

  function getSdk(): FacebookSdk {
    if (!window.FB) throw new FacebookSDKError("SDKNotInitialized");
    return window.FB;
  }

  /** Messenger and WhatsApp are two apps on one SDK, so each call first says whose it is. */
  function forApp(appId: string): FacebookSdk {
    getSdk().init({ appId, version: GRAPH_VERSION, debug: isDebug });
    return getSdk();
  }

  return {
    initialize: ({ appId, debug }: { appId: string; debug: boolean }) =>
      toResult(async () => {
        isDebug = debug;
        if (!window.FB) loading ??= load();
        await loading;
        forApp(appId);
      }),
    getLoginStatus: (appId: string) =>
      toResult(() => awaitCallback<FacebookLoginResponse>((done) => forApp(appId).getLoginStatus(done, true))),
    /** Opens a window, so call it in response to a click. It takes as long as the user does. */
    login: (appId: string, params: FacebookLoginParams) =>
      toResult(() => new Promise<FacebookLoginResponse>((done) => forApp(appId).login(done, params))),
    api: <Data>({ path, params }: { path: string; params: object }) =>
      toResult(async () => {
        const response = await awaitCallback<GraphApiResponse | undefined>((done) => getSdk().api(path, params, done));
        if (!response) throw new FacebookSDKError("ServiceUnavailable");
        const { error: facebookError } = response;
        if (!facebookError) return response as Data;
        const { message } = facebookError;
        throw new FacebookSDKError(toFacebookSdkErrorCode(facebookError), { message, facebookError });
      }),
  };
});
