/*
 * Keeps search parameters in a boundary above the routes, so that they outlast the screens using
 * them. `RouteParams` copies the URL's parameters there and writes them back when its route is
 * entered without a query; `useRouteParams` changes URL and memory together. Both throw outside a
 * boundary.
 */
import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useRef, useState } from "react";
import { matchPath, useLocation, useSearchParams } from "react-router";

interface RememberedParams {
  params: URLSearchParams | null;
  remember: (params: URLSearchParams) => void;
}

const RememberedParamsContext = createContext<RememberedParams | null>(null);

/** Remembers the search parameters of a list while other screens are open. @public */
export function RouteParamsBoundary({ children }: { children: ReactNode }) {
  const [params, remember] = useState<URLSearchParams | null>(null);
  // Memoized so that a render of the boundary alone doesn't rerender the users of the context.
  const context = useMemo(() => ({ params, remember }), [params]);
  return <RememberedParamsContext value={context}>{children}</RememberedParamsContext>;
}

function useRememberedParams(): RememberedParams {
  const context = useContext(RememberedParamsContext);
  if (!context) throw new Error("useRouteParams must be used within a RouteParamsBoundary");
  return context;
}

/** @public */
export function useRouteParams() {
  const { params, remember } = useRememberedParams();
  const [current, writeToUrl] = useSearchParams();

  const setSearchParams = useCallback(
    (next: URLSearchParams) => {
      // Both are needed: `RouteParams` never remembers an empty query, so without `remember` here,
      // removing the last parameter would leave the old ones to be restored later.
      writeToUrl(next);
      remember(next);
    },
    [writeToUrl, remember],
  );
  /** Changes single parameters; null removes one. */
  const setSearchParam = useCallback(
    (changes: Record<string, string | null>) => {
      // Works on a copy, so the router's current parameters aren't changed in place.
      const next = new URLSearchParams(current);
      for (const [name, value] of Object.entries(changes)) {
        if (value === null) next.delete(name);
        else next.set(name, value);
      }
      setSearchParams(next);
    },
    [current, setSearchParams],
  );
  // The URL only counts until something is remembered; from then on the memory takes precedence.
  return { searchParams: params ?? current, setSearchParams, setSearchParam };
}

interface RouteParamsProps {
  /** Patterns of the routes whose parameters are kept; defaults to all routes. */
  whiteList?: readonly string[];
  children?: ReactNode;
}

/** Brings the remembered parameters back when its route is entered without any. */
export function RouteParams({ whiteList, children }: RouteParamsProps) {
  const { params, remember } = useRememberedParams();
  const { pathname, search } = useLocation();
  const [current, writeToUrl] = useSearchParams();
  // A pattern has to match the whole path: "/list" doesn't cover "/list/5".
  const isActive = !whiteList || whiteList.some((pattern) => matchPath(pattern, pathname));
  // Lasts as long as the component is mounted, so parameters are restored at most once per mount.
  const hasEntered = useRef(false);

  useEffect(() => {
    // Skips an empty query, so a link without parameters doesn't wipe what is remembered.
    if (isActive && current.size > 0) remember(current);
  }, [isActive, current, remember]);

  useEffect(() => {
    if (!isActive || hasEntered.current) return;
    // Set even if there is nothing to restore, so that a query cleared later on the same route
    // stays cleared.
    hasEntered.current = true;
    // Replaces the history entry, so that going back doesn't stop at the same route without its
    // query.
    if (params && !search) writeToUrl(params, { replace: true });
  }, [isActive, params, search, writeToUrl]);

  return children;
}
