/*
 * Holds one alert's dismissal in a store exported under two names.
 */
import { createDismissibleAlertStore } from "./dismissible-alerts";

export const desktopAppAlertStore = createDismissibleAlertStore("DesktopAppAlert");

export const useDesktopAppAlertStore = desktopAppAlertStore;
