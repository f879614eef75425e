import { RouteParams } from "./RouteParams";

/** A route that only preserves its search parameters. */
export default function RouteParamsPreserver() {
  return <RouteParams />;
}
