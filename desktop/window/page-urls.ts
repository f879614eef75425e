export const WEB_APP_SCHEME = "app";
export const WEB_APP_ORIGIN = "app://-";
export const WEB_APP_BASE = `${WEB_APP_ORIGIN}/app/`;

/** Arguments of a page's process, for the bridge script. */
export const ENVIRONMENT_ARGUMENT = "--env=";
export const SANDBOX_ARGUMENT = "--sandbox-origin=";
export const CHANGELOG_ARGUMENT = "--changelog";
