import { sleep } from "@/foundation/async/promise-utils";
import {
  type Fields,
  getChoice,
  getOptionalNumber,
  getOptionalObjects,
  getOptionalText,
  getText,
  isFields,
} from "../fields";
import { invalid, ServiceError } from "../service-error";

interface FailRule {
  /** A path, its end after a "/", a socket action or a GraphQL operation. */
  match: string;
  /** 0 cuts the connection without an answer. */
  status: number;
  error: { type: string; message: string; data?: Fields };
  timesLeft: number;
}

const SOCKET_FAULTS = ["drop", "refuse", "accept"] as const;

export interface Faults {
  /** Changes the kinds of fault that are named; an empty object ends them all. */
  set: (wanted: Fields) => void;
  refusesSockets: () => boolean;
  onDrop: (listener: () => void) => void;
  /** Cuts all open sockets; their clients come back and read everything anew. */
  dropSockets: () => void;
  /** Holds a call up or makes it fail, as long as the faults in force say so. */
  disturb: (name: string, operation?: string) => Promise<void>;
}

/** Thrown in place of an answer when the connection is to break off. */
export class ConnectionCut extends Error {
  override name = "ConnectionCut";
}

function readRule(fields: Fields): FailRule {
  const { error } = fields;
  const isObject = isFields(error);
  const status = getOptionalNumber(fields, "status") ?? 500;
  if (status !== 0 && (!Number.isInteger(status) || status < 400 || status > 599)) {
    throw invalid("`status` must be 0 or between 400 and 599");
  }
  return {
    match: getText(fields, "match"),
    status,
    error: {
      type: (isObject ? getOptionalText(error, "type") : getOptionalText(fields, "error")) ?? "internal",
      message: (isObject ? getOptionalText(error, "message") : undefined) ?? "The sandbox was told to refuse this",
      data: isObject && isFields(error.data) ? error.data : undefined,
    },
    timesLeft: getOptionalNumber(fields, "times") ?? Number.POSITIVE_INFINITY,
  };
}

const matches = ({ match }: FailRule, name: string) =>
  name === match || name.endsWith(`/${match.replace(/^\//, "")}`) || (match.endsWith("/") && name.startsWith(match));

export function createFaults(): Faults {
  let delay = 0;
  let rules: FailRule[] = [];
  let refuses = false;
  const dropListeners: (() => void)[] = [];
  const dropSockets = () => {
    for (const drop of dropListeners) drop();
  };
  return {
    set(wanted) {
      const endsAll = Object.keys(wanted).length === 0;
      const nextRules = getOptionalObjects(wanted, "fail")?.map(readRule);
      const nextDelay = getOptionalNumber(wanted, "delay_ms");
      const socket = wanted.socket === undefined ? undefined : getChoice(wanted, "socket", SOCKET_FAULTS);
      rules = nextRules ?? (endsAll ? [] : rules);
      delay = nextDelay ?? (endsAll ? 0 : delay);
      if (endsAll || socket) refuses = socket === "refuse";
      if (socket === "drop" || socket === "refuse") dropSockets();
    },
    dropSockets,
    refusesSockets: () => refuses,
    onDrop: (listener) => void dropListeners.push(listener),
    async disturb(name, operation) {
      if (delay > 0) await sleep(delay);
      const isMeant = (rule: FailRule) => rule.timesLeft > 0 && (matches(rule, name) || rule.match === operation);
      const rule = rules.find(isMeant);
      if (!rule) return;
      rule.timesLeft--;
      if (rule.status === 0) throw new ConnectionCut();
      const { type, message, data } = rule.error;
      throw new ServiceError(type, message, { status: rule.status as 500, data });
    },
  };
}
