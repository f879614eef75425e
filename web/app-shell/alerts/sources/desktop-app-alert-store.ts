/*
 * Creates the store that keeps the desktop alert's dismissal, exported under two names.
 */
import { createDismissibleAlertStore } from "@/stores/dismissible-alerts";

export const desktopAppAlertStore = createDismissibleAlertStore("DesktopAppAlert");

/** @alias */
export const useDesktopAppAlertStore = desktopAppAlertStore;
