import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from "react";
import { Navigate, useLocation, useNavigate } from "react-router";
import { useLatest } from "@/foundation/react/use-latest";
import { resolveTheme } from "@/foundation/theme/resolve-theme";
import { useTheme } from "@/foundation/theme/ThemeProvider";
import { createAuthTokenProvider } from "@/services/auth/auth";
import { carrySearchParams } from "./carry-search-params";
import styles from "./IframeProvider.module.css";
import { type HostedAppMessage, IframeContext, type IframeRouterState } from "./iframe-context";
import { useFrameMessenger } from "./use-frame-messenger";

export interface IframeConfig {
  /** The URL of the application, with a "/" at its end. */
  url: string;
  token?: string | null;
  routerConfig: {
    /** The page's path under which the application lives. */
    base: string;
    /** Where the application starts by itself, without a leading slash. */
    path: string;
    /** The target of the application's back link, with its own query. By default that is `base`. */
    backPath?: string;
    /**
     * Defers loading until a screen asks for the application, and lets that screen set the initial path until it is
     * ready.
     */
    ensureReady?: boolean;
    /** Maps an application path to the part of the page's URL after `base`. */
    incomingPathTransform?: (path: string) => string;
    /** For a path of the application that stands for another screen of the page: that screen's path. */
    getExitPath?: (path: string) => string | undefined;
    /** Keys of the page's query that stay while the application navigates. */
    preserveHostSearchParams?: readonly string[];
  };
}

interface IframeProviderProps {
  config: IframeConfig;
  /** Called for every message from the application. */
  onMessage?: (message: HostedAppMessage) => void;
  title?: string;
  children?: ReactNode;
}

function isHostedAppMessage(data: unknown): data is HostedAppMessage {
  return typeof data === "object" && data !== null && "type" in data && typeof data.type === "string";
}

function buildSource(url: string, token: string, theme: string): string {
  const address = new URL(url);
  address.searchParams.set("theme", theme);
  address.hash = `access_token=${token}`;
  return address.href;
}

/** Embeds another application of the product family and keeps its route, theme and token in sync with the page. */
export function IframeProvider({ config, ...props }: IframeProviderProps) {
  if (!config.token) return <Navigate to="/auth/error" />;
  return <HostedApp config={config} token={config.token} {...props} />;
}

function HostedApp({
  config,
  token,
  onMessage,
  title = "Application iframe content",
  children,
}: IframeProviderProps & { token: string }) {
  const { url, routerConfig } = config;
  const { base, path: defaultPath, ensureReady = false } = routerConfig;
  const navigate = useNavigate();
  const location = useLocation();
  const { theme, systemTheme } = useTheme();
  const [startTheme] = useState(() => resolveTheme(theme));
  const [routerState, setRouterState] = useState<IframeRouterState>({ isReady: false });
  const latestLocation = useLatest(location);
  /** Where the application is, as far as the page knows. */
  const hostedPath = useRef<string>(undefined);

  const { frame, post } = useFrameMessenger((message) => {
    if (!isHostedAppMessage(message)) return;
    onMessage?.(message);
    handle(message);
  });

  const tokens = useMemo(() => {
    const sendToken = async () => {
      const current = await provider.getToken();
      if (current) post({ type: "auth:token:sent", payload: { token: current } });
    };
    const provider = createAuthTokenProvider({ onAuthenticated: () => void sendToken() });
    return { ...provider, sendToken };
  }, [post]);

  useEffect(() => {
    tokens.init();
    return tokens.destroy;
  }, [tokens]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: "system" is sent again once it stands for the other theme.
  useEffect(() => post({ type: "theme:change", payload: { theme } }), [post, theme, systemTheme]);

  function openInPage(path: string, options: { replace?: boolean; state?: unknown }): void {
    if (routerState.currentPath === undefined) return;
    void navigate(carrySearchParams(path, location.search, routerConfig.preserveHostSearchParams), options);
  }

  function handle({ type, payload }: HostedAppMessage): void {
    if (type === "router:navigate:sync") {
      const path = String(payload?.path ?? "");
      hostedPath.current = path;
      const suffix = routerConfig.incomingPathTransform?.(path) ?? path;
      const exitPath = routerConfig.getExitPath?.(path);
      if (exitPath) openInPage(exitPath, {});
      // The application is already at this path, so the route must not navigate it again.
      else openInPage(base + suffix, { replace: true, state: { skipSync: true } });
    }
    if (type === "router:back") {
      if (routerConfig.backPath === undefined) openInPage(base, {});
      else if (routerState.currentPath !== undefined) void navigate(routerConfig.backPath);
    }
    if (type === "router:ready") setRouterState((state) => ({ ...state, isReady: true }));
    if (type === "auth:token:requested") void tokens.sendToken();
  }

  const navigateTo = useCallback(
    (path?: string) => {
      const target = path ?? defaultPath;
      setRouterState(({ isReady, initialPath }) => ({
        isReady,
        initialPath: !ensureReady || isReady ? (initialPath ?? target) : target,
        currentPath: path,
      }));
      // The user can return to an entry that the application once navigated to, and has left since.
      if (latestLocation.current.state?.skipSync === true && hostedPath.current === `/${target}`) return;
      hostedPath.current = `/${target}`;
      post({ type: "router:navigate:push", payload: { path: `/${target}` } });
    },
    [defaultPath, ensureReady, latestLocation, post],
  );

  const context = useMemo(
    () => ({ routerState, navigateTo, reset: () => navigateTo(), emit: post }),
    [routerState, navigateTo, post],
  );
  const { initialPath, currentPath } = routerState;
  const hasSource = !ensureReady || initialPath !== undefined;
  const source = useMemo(
    () => (hasSource ? buildSource(url + (initialPath ?? ""), token, startTheme) : undefined),
    [hasSource, url, initialPath, token, startTheme],
  );
  const isHidden = currentPath === undefined;

  return (
    <IframeContext value={context}>
      {children}
      <iframe
        ref={frame}
        title={title}
        allow="clipboard-write"
        src={source}
        className={styles.iframe}
        hidden={isHidden}
        aria-hidden={isHidden}
        data-testid="core-iframe"
      />
    </IframeContext>
  );
}
