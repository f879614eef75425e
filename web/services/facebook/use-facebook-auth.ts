import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getIntegratedChatChannelProviderId } from "../configuration/properties/integrated-chat-channel";
import { facebookLoginStateQuery, toLoginState } from "./auth.initialize";
import type { FacebookLoginParams, FacebookLoginResponse } from "./facebook.types";
import { facebookSdk, unwrapSdk } from "./facebook-sdk.instance";

export type MetaChannel = "messenger" | "whatsapp";

export interface FacebookAuthOptions {
  /** False leaves the SDK unloaded until `login` is called. */
  enabled?: boolean;
}

export interface LoginOptions {
  onSuccess?: () => void;
  /** Also called when the user cancels. */
  onError?: () => void;
}

/** Never suspends or throws: while the state is unknown, the user counts as logged out. */
export function useFacebookLoginState(channel: MetaChannel, { enabled = true }: FacebookAuthOptions = {}) {
  const appId = getIntegratedChatChannelProviderId(channel);
  const { data } = facebookLoginStateQuery.useQuery(appId, { enabled, retryOnMount: false });
  return { isLoggedIn: data?.status === "connected", token: data?.token ?? null };
}

/** The Facebook login of a channel's Meta app. */
export function useFacebookAuth(channel: MetaChannel, params: FacebookLoginParams, options?: FacebookAuthOptions) {
  const { isLoggedIn } = useFacebookLoginState(channel, options);
  const [isLoggingIn, setIsLoggingIn] = useState(false);

  /** Rejects when the SDK fails. Resolves to nothing in the desktop application, which hands over to the browser. */
  async function login({ onSuccess, onError }: LoginOptions = {}): Promise<FacebookLoginResponse | undefined> {
    if (desktopBridge().isEnabled()) {
      openExternalUrl(toShareableLink(SettingsPaths.CHANNEL(channel)));
      showToast({ kind: "info", content: "Continue in your browser to log in to Facebook." });
      return undefined;
    }
    const appId = getIntegratedChatChannelProviderId(channel);
    setIsLoggingIn(true);
    try {
      await facebookLoginStateQuery.ensure(appId);
      const response = await unwrapSdk(facebookSdk().login(appId, params));
      // A cancelled login leaves an earlier one as it was.
      if (response.authResponse) facebookLoginStateQuery.set(appId, toLoginState(response));
      (response.authResponse ? onSuccess : onError)?.();
      return response;
    } catch (error) {
      onError?.();
      throw error;
    } finally {
      setIsLoggingIn(false);
    }
  }

  return { login, isLoggedIn, isLoggingIn };
}
