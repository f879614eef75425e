import { z } from "zod";

export const SignupEvent = {
  Finish: "FINISH",
  FinishOnlyWaba: "FINISH_ONLY_WABA",
  FinishWhatsAppBusinessAppOnboarding: "FINISH_WHATSAPP_BUSINESS_APP_ONBOARDING",
  Cancel: "CANCEL",
  Error: "ERROR",
} as const;

const field = z.union([z.string(), z.number().transform(String)]).nullish();

const signupMessage = z.object({
  type: z.literal("WA_EMBEDDED_SIGNUP"),
  event: z.enum(SignupEvent),
  data: z
    .object({ phone_number_id: field, waba_id: field, current_step: field, error_message: field, error_code: field })
    .default({}),
});
export type SignupMessage = z.output<typeof signupMessage>;

/** Undefined for anything but a known message of Meta's sign-up window. */
export function readSignupMessage({ origin, source, data }: MessageEvent, signupOrigin: string) {
  // The sign-up is a window of its own, never a frame in this page.
  const isFromThisPage = source !== null && "top" in source && source.top === window.top;
  if (origin !== signupOrigin || isFromThisPage || typeof data !== "string") return undefined;
  try {
    return signupMessage.safeParse(JSON.parse(data)).data;
  } catch {
    return undefined;
  }
}
