import { RouteParams } from "./RouteParams";

/** A route that does nothing but keep the search parameters of its place. */
export default function RouteParamsPreserver() {
  return <RouteParams />;
}
