/** Marks the messages of this protocol among all that a window receives. */
export const MARKER = "@@quintaro/postmessenger";
/** In a handshake reply, requests one more round trip before the connection is established. */
export const FOUR_WAY = "@@quintaro/4way";

export interface FrameMessage {
  [MARKER]: true;
  /** The page that opened the connection. The frame sends it back. */
  owner: string;
  /** The connection attempt. The frame sends it back. */
  instance: number;
  type: "handshake" | "handshake_echo" | "call" | "emit" | "response";
  data?: unknown;
  request?: number | null;
  /** Where the message came from, noted on arrival. */
  origin?: string;
}

export interface CallData {
  method: string;
  args: unknown[];
}

export interface EmitData {
  event: string;
  arg: unknown;
}

export type ResponseData = { error: false; result: unknown } | { error: true; result: EncodedFailure };

type EncodedFailure = { real: true; error: { message: string; code?: unknown } } | { real: false; error: unknown };

export function isFrameMessage(data: unknown): data is FrameMessage {
  return typeof data === "object" && data !== null && MARKER in data && Boolean(data[MARKER]);
}

/** `postMessage` drops custom error properties, so message and code are sent as a plain object. */
export function encodeFailure(failure: unknown): ResponseData {
  if (!(failure instanceof Error)) return { error: true, result: { real: false, error: failure } };
  const { message } = failure;
  const error = "code" in failure ? { message, code: failure.code } : { message };
  return { error: true, result: { real: true, error } };
}

export function decodeFailure({ real, error }: EncodedFailure): unknown {
  if (!real) return error;
  return Object.assign(new Error(error.message), "code" in error && { code: error.code });
}

export const createFailure = (message: string, code: string) => Object.assign(new Error(message), { code });
