import { stripBasename } from "@/foundation/links/strip-basename";
import { useRouterState } from "../use-router-state";

/** The pathname being navigated to, so that navigation entries highlight immediately. */
export const usePendingPathname = (): string =>
  useRouterState(({ navigation, location }) => stripBasename((navigation.location ?? location).pathname));
