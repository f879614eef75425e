import { readEndpoints } from "./record-endpoints";

// Rules are edited in a third-party application.
export const endpoints = readEndpoints("rules");
