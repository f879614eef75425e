/*
 * Builds the sample Twilio account of a workspace and tells the rest of the sandbox whether the
 * channel is connected. The account starts unlinked with three disabled numbers. Connecting
 * replaces the list of numbers and then publishes, since the connected flag is worked out from the
 * list at that moment.
 */
import { randomBytes } from "node:crypto";
import type { TwilioCredentials, TwilioPhoneNumber } from "@/services/twilio/twilio.types";
import type { AreaState, Workspace } from "../../../core/workspace";
import { publishChannelState } from "../channel-properties";

interface TwilioData {
  twilio: {
    /** Of the business's account at Twilio, whose console shows them. */
    credentials: TwilioCredentials;
    numbers: TwilioPhoneNumber[];
    isLinked: boolean;
  };
}

declare module "../../../core/workspace" {
  interface Workspace extends TwilioData {}
}

/**
 * Index 0 gives +14155550110, index 1 gives +14155550117: the last four digits grow by 7 and are
 * padded with zeros.
 */
export const createTwilioNumber = (index: number): TwilioPhoneNumber => ({
  sid: `PN${String(index + 1).padStart(32, "0")}`,
  phone_number: `+1415555${String(110 + index * 7).padStart(4, "0")}`,
  enabled: false,
});

export function publishTwilioState(workspace: Workspace): void {
  // One enabled number is enough; an empty list counts as not connected.
  const connected = workspace.twilio.numbers.some(({ enabled }) => enabled);
  publishChannelState(workspace, "twilio", connected);
}

export function connectSampleTwilio(workspace: Workspace): void {
  const { twilio } = workspace;
  twilio.isLinked = true;
  twilio.numbers = twilio.numbers.map((number, at) => ({ ...number, enabled: at === 0 }));
  publishTwilioState(workspace);
}

export const state: AreaState<TwilioData> = {
  createSample: () => ({
    twilio: {
      credentials: { account_sid: `AC${randomBytes(16).toString("hex")}`, auth_token: randomBytes(16).toString("hex") },
      numbers: [0, 1, 2].map(createTwilioNumber),
      isLinked: false,
    },
  }),
};
