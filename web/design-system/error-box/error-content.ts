/*
 * Holds the vocabulary of error screens and the standard content for each type of error. Each
 * constant object has a type of the same name, the union of its values, so `ErrorType` works both
 * as a value and as a type. The content table is a full `Record`, so an error type added without
 * content fails to compile. Actions are mere names here; the component that draws the buttons
 * gives them labels and effects.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { Key } from "@/icons/lib/Key";
import { LockBlack } from "@/icons/lib/LockBlack";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import { Search } from "@/icons/lib/Search";

export const ErrorType = {
  GenericError: "generic-error",
  NotFound: "not-found",
  NetworkError: "network-error",
  DevelopmentError: "development-error",
  Forbidden: "forbidden",
  ServerError: "server-error",
  Unauthorized: "unauthorized",
} as const;
/**
 * Resolves to a union of strings such as "not-found" and "forbidden"; without `as const` above it
 * would widen to `string`.
 */
export type ErrorType = (typeof ErrorType)[keyof typeof ErrorType];

/** `StartAgain` opens the application as a new window does. */
export const ErrorAction = {
  GoToInbox: "go-to-inbox",
  StartAgain: "start-again",
  LogOut: "log-out",
  Reload: "reload",
} as const;
export type ErrorAction = (typeof ErrorAction)[keyof typeof ErrorAction];

export interface ErrorContent {
  message: string;
  details: string;
  /**
   * The component itself, not an element, because the box sets its size and class.
   */
  icon: IconComponent;
  /**
   * The first becomes the primary button. Each also serves as its button's React key, so none may
   * appear twice.
   */
  actions: ErrorAction[];
}

/** The standard texts for each kind of error. */
export const errorContent: Record<ErrorType, ErrorContent> = {
  [ErrorType.GenericError]: {
    message: "Something went wrong",
    details: "Reload the page. If it happens again, tell our support what you were doing.",
    icon: AlertCircle,
    actions: [ErrorAction.Reload],
  },
  [ErrorType.NotFound]: {
    message: "We can't find this page",
    details: "It may have been moved or deleted, or the link is incomplete.",
    icon: Search,
    actions: [ErrorAction.GoToInbox],
  },
  [ErrorType.NetworkError]: {
    message: "You seem to be offline",
    details: "Check your internet connection, then reload the page.",
    icon: PlugDisconnected,
    actions: [ErrorAction.Reload],
  },
  [ErrorType.DevelopmentError]: {
    message: "The code of this page failed",
    details: "The browser's console says where.",
    icon: CodeBlack,
    actions: [ErrorAction.Reload],
  },
  [ErrorType.Forbidden]: {
    message: "You don't have access to this page",
    details: "Ask an administrator of your organization if you need it.",
    icon: LockBlack,
    actions: [ErrorAction.GoToInbox],
  },
  [ErrorType.ServerError]: {
    message: "Our service has a problem",
    details: "We are looking into it. Wait a moment, then reload the page.",
    icon: AlertCircle,
    actions: [ErrorAction.Reload],
  },
  [ErrorType.Unauthorized]: {
    message: "We couldn't sign you in",
    details: "Reload the page to try again, or log out and sign in with another account.",
    icon: Key,
    actions: [ErrorAction.Reload, ErrorAction.LogOut],
  },
};
