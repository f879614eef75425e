import { z } from "zod";
import { sleep } from "@/foundation/async/promise-utils";
import { anyObject } from "./schemas";
import { ServiceError } from "./service-error";

const failRule = z.object({
  /** A path, its end after a "/", a socket action or a GraphQL operation. */
  match: z.string(),
  method: z.enum(["GET", "POST", "PUT", "PATCH", "DELETE"]).optional(),
  /** 0 cuts the connection without a response. 500 unless given. */
  status: z.union([z.literal(0), z.int().min(400).max(599)]).optional(),
  /** The service does as asked, and only its response is lost. With a `status`, a gateway responds with that instead. */
  loses_response: z.boolean().default(false),
  /** The error's type, or the whole error. */
  error: z
    .union([
      z.string().transform((type) => ({ type, message: undefined, data: undefined })),
      z.object({ type: z.string().optional(), message: z.string().optional(), data: anyObject.optional() }),
    ])
    .optional(),
  times: z.number().default(Number.POSITIVE_INFINITY),
});
type FailRule = z.output<typeof failRule>;

export const faultSettings = z.object({
  delay_ms: z.number().min(0).optional(),
  fail: z.array(failRule).optional(),
  socket: z.enum(["drop", "refuse", "accept"]).optional(),
});

export interface Faults {
  /** Changes the kinds of fault that are named; an empty object ends them all. */
  set: (settings: z.output<typeof faultSettings>) => void;
  refusesSockets: () => boolean;
  onDrop: (listener: () => void) => void;
  /** Closes all open sockets; their clients reconnect and refetch. */
  dropSockets: () => void;
  /** Runs a call, and delays it, refuses it or loses its response as the current settings say. */
  disturb: <Result>(call: ObservedCall, run: () => Result | Promise<Result>) => Promise<Result>;
}

interface ObservedCall {
  /** The path or the socket action. */
  name: string;
  method?: string;
  /** The GraphQL operation. */
  operation?: string;
}

interface CutDetails {
  isAfterWork?: boolean;
  /** What a gateway in front of the service responds, now that the service can't. */
  gatewayStatus?: number;
}

/** Thrown to cut the connection instead of responding. */
export class ConnectionCut extends Error {
  override name = "ConnectionCut";
  readonly isAfterWork: boolean;
  readonly gatewayStatus: number | undefined;

  constructor({ isAfterWork = false, gatewayStatus }: CutDetails = {}) {
    super();
    this.isAfterWork = isAfterWork;
    this.gatewayStatus = gatewayStatus;
  }
}

const matchesName = ({ match }: FailRule, name: string) =>
  name === match || name.endsWith(`/${match.replace(/^\//, "")}`) || (match.endsWith("/") && name.startsWith(match));

const applies = (rule: FailRule, { name, method, operation }: ObservedCall) =>
  rule.times > 0 && (!rule.method || rule.method === method) && (matchesName(rule, name) || rule.match === operation);

export function createFaults(): Faults {
  let delay = 0;
  let rules: FailRule[] = [];
  let refuses = false;
  const dropListeners: (() => void)[] = [];
  const dropSockets = () => {
    for (const drop of dropListeners) drop();
  };
  return {
    set(settings) {
      const { fail, delay_ms, socket } = settings;
      const endsAll = Object.keys(settings).length === 0;
      rules = fail ?? (endsAll ? [] : rules);
      delay = delay_ms ?? (endsAll ? 0 : delay);
      if (endsAll || socket) refuses = socket === "refuse";
      if (socket === "drop" || socket === "refuse") dropSockets();
    },
    dropSockets,
    refusesSockets: () => refuses,
    onDrop: (listener) => void dropListeners.push(listener),
    async disturb(call, run) {
      if (delay > 0) await sleep(delay);
      const rule = rules.find((candidate) => applies(candidate, call));
      if (!rule) return run();
      rule.times--;
      if (rule.loses_response) {
        await run();
        throw new ConnectionCut({ isAfterWork: true, gatewayStatus: rule.status });
      }
      if (rule.status === 0) throw new ConnectionCut();
      const { type = "internal", message = "The sandbox was told to refuse this", data } = rule.error ?? {};
      throw new ServiceError(type, message, { status: (rule.status ?? 500) as 500, data });
    },
  };
}
