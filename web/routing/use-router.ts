import { useContext } from "react";
import { type DataRouter, UNSAFE_DataRouterContext, UNSAFE_DataRouterStateContext } from "react-router";

/**
 * The router itself. React Router's hooks only know the location of the last render, which can be behind the router's,
 * and render their component on every navigation.
 */
export function useRouter(): DataRouter {
  const router = useContext(UNSAFE_DataRouterContext)?.router;
  if (!router) throw new Error("useRouter needs a data router");
  return router;
}

/** The router's state as it is on screen. Renders its component on every navigation. */
export const useShownPage = () => useContext(UNSAFE_DataRouterStateContext);
