import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { Fields } from "../../fields";
import type { Cause } from "../../workspace/pushes";

export interface Caller {
  agent: ConfigurationAgent;
  /** The socket request that carries the action; absent when it came over HTTP. */
  cause?: Cause;
}

/** One thing that an agent can ask for. What it returns is the answer; nothing stands for an empty one. */
export type Action = (request: Fields, caller: Caller) => unknown;
export type Actions = Record<string, Action>;
