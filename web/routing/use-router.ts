import { useContext } from "react";
import { type DataRouter, UNSAFE_DataRouterContext } from "react-router";

/**
 * The router itself. React Router's hooks only know the location of the last render, which can be behind the router's,
 * and render their component on every navigation.
 */
export function useRouter(): DataRouter {
  const router = useContext(UNSAFE_DataRouterContext)?.router;
  if (!router) throw new Error("useRouter needs a data router");
  return router;
}
