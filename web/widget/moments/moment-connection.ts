import { mapValues } from "es-toolkit";
import { connectToFrame, type FrameOptions } from "@/foundation/frame-channel/connect-to-frame";
import type { FrameModel } from "@/foundation/frame-channel/frame-channel";
import { ARGUMENT_CHECKS } from "./argument-checks";
import { momentSandboxFlags } from "./frame-permissions";
import { isAuthorizedMomentUrl, momentTitle } from "./moment-url";

interface MomentFrameSettings extends Pick<FrameOptions, "onConnected"> {
  /** A frame that has no URL yet: flags that are set later don't bind the page that is loading. */
  frame: HTMLIFrameElement;
  url: string;
}

/** Loads a Moment into the frame and offers it `api`, whose methods run only with arguments that pass their checks. */
export function createMomentConnection({ frame, url, onConnected }: MomentFrameSettings, api: FrameModel) {
  const supportedMethods = Object.keys(api).filter((name) => typeof api[name] === "function");
  const model = mapValues(api, (member, name) => {
    if (typeof member !== "function") return member;
    return (...args: unknown[]) => {
      ARGUMENT_CHECKS[name]?.(args[0]);
      return member(...args);
    };
  });

  frame.setAttribute("sandbox", momentSandboxFlags());
  frame.src = url;
  // A site that an authorized page leads on to must not get the customer's token.
  const targetOrigin = isAuthorizedMomentUrl(url) ? new URL(url).origin : "*";
  const { destroy } = connectToFrame({ frame, targetOrigin, onConnected }, { ...model, supportedMethods });
  return { destroy, frame, title: momentTitle(url) };
}
