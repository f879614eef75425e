import { readFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "./setup.mjs";

const FOLDER = join(root, "web", "foundation", "config");
const FILE = "web/foundation/config/deployment.json";
const ENVIRONMENTS = ["production", "staging", "labs", "development"];
/** The page's own URL, where nothing but the page is expected. */
const OWN_URL = /^\{origin\}\/?(app\/)?$/;
/** A URL by its scheme, or by the name of an origin in its place. */
const URL_START = /^(https?:\/\/|wss?:\/\/|\{(origin|frameOrigin|socketOrigin)\})/;
const SECURE_START = /^(https:\/\/|wss:\/\/|\{(origin|frameOrigin|socketOrigin)\})/;
/** What one environment's agents would change in another one by oversight. */
const SERVICE_GROUPS = ["api", "websockets", "auth"];
/** The group that null switches off. The page needs all others. */
const OPTIONAL_GROUP = "config.supportChat";

/** @typedef {Record<string, any>} Group */

const readJson = (/** @type {string} */ file) => JSON.parse(readFileSync(join(FOLDER, file), "utf8"));

/** @returns {value is Group} */
const isGroup = (/** @type {unknown} */ value) => typeof value === "object" && value !== null && !Array.isArray(value);

const joinPath = (/** @type {string} */ path, /** @type {string} */ name) => (path ? `${path}.${name}` : name);

/** Whether a page that is served over HTTPS reaches the URL. */
const isSecureUrl = (/** @type {string} */ value) =>
  SECURE_START.test(value) && !/\s/.test(value) && URL.canParse(value.replace(/^\{\w+\}/, "https://host"));

/**
 * Returns what is wrong with the named values, judged by an example of each. What is null in the examples is free.
 *
 * @param {Group} examples
 * @param {Group} named
 * @returns {string[]}
 */
function findFaults(examples, named, path = "") {
  return Object.entries(named).flatMap(([name, value]) => {
    const place = joinPath(path, name);
    const example = examples[name];
    if (example === undefined) return [`There is no ${place}. Known here: ${Object.keys(examples).join(", ")}.`];
    if (isGroup(example) && !(value === null && place.endsWith(OPTIONAL_GROUP)))
      return isGroup(value) ? findFaults(example, value, place) : [`${place} must be a group: { … }.`];
    if (typeof example !== "string" || value === null) return [];
    if (typeof value !== "string") return [`${place} must be a text: "…".`];
    if (!URL_START.test(example) || !value) return [];
    const scheme = /^ws|^\{socketOrigin/.test(example) ? "wss" : "https";
    if (!isSecureUrl(value) || (/^\w/.test(value) && !value.startsWith(scheme)))
      return [`${place} must be a whole URL, with "${scheme}://".`];
    return example.endsWith("/") && !value.endsWith("/") ? [`${place} must end in "/".`] : [];
  });
}

function findOriginFaults(/** @type {Group} */ { origin, frameOrigin }, /** @type {string} */ path) {
  const faults = Object.entries({ origin, frameOrigin })
    .filter(([, value]) => !URL.canParse(value) || new URL(value).origin !== value)
    .map(([name]) => `${path}.${name} must be an origin without a path, such as "https://support.example.com".`);
  return origin && origin === frameOrigin ? [`${path}.frameOrigin must be another origin than origin.`] : faults;
}

/** The page knows its environment by these hosts, see `choose-environment.ts`. */
function findHostFaults(/** @type {Group} */ environments, /** @type {string} */ domain) {
  if (!URL.canParse(`https://${domain}`) || new URL(`https://${domain}`).hostname !== domain) {
    return [`publicDomain must be a host alone, such as "support.example.com".`];
  }
  return Object.entries(environments).flatMap(([name, { origin }]) => {
    const host = name === "production" ? domain : `${name}.${domain}`;
    if (!URL.canParse(origin) || [host, `www.${host}`].includes(new URL(origin).hostname)) return [];
    return [
      `The page knows ${name} by the host ${host}. For that of environments.${name}.origin, set VITE_ENVIRONMENT.`,
    ];
  });
}

/**
 * Returns the services that several environments have in common.
 *
 * @param {Group} deployment
 */
function findShared({ environments = {}, config = {} }) {
  const own = Object.values(environments).map((environment) => environment.config ?? {});
  return SERVICE_GROUPS.flatMap((group) =>
    Object.entries(config[group] ?? {})
      .filter(([name, value]) => {
        const sharers = own.filter((changes) => changes[group]?.[name] === undefined);
        return sharers.length > 1 && !/\{\w+\}/.test(value);
      })
      .map(([name]) => joinPath(`config.${group}`, name)),
  );
}

/**
 * Returns the entries that no source names, and the groups without a named entry. What is off without a value is fine.
 *
 * @param {unknown} value
 * @param {any[]} sources
 * @returns {string[]}
 */
function findUnnamed(value, sources, path = "") {
  const named = sources.filter((source) => source !== undefined);
  if (!isGroup(value)) {
    return named.length === 0 && typeof value === "string" && value && !OWN_URL.test(value) ? [path] : [];
  }
  if (named.includes(null)) return [];
  const unnamed = Object.entries(value).flatMap(([name, inner]) =>
    findUnnamed(
      inner,
      named.map((group) => group[name]),
      joinPath(path, name),
    ),
  );
  return path && named.length === 0 && unnamed.length > 0 ? [path] : unnamed;
}

/**
 * Examines a deployment: the `faults` that a build would ignore or misread, what still has the sandbox's value in a
 * named environment, and the services that environments share.
 *
 * @param {Group} deployment
 * @param {Group} sandbox
 * @param {{ isFixed?: boolean }} [options] The build is for one environment, whatever its host.
 */
export function examineDeployment(deployment, sandbox, { isFixed = false } = {}) {
  const examples = Object.entries(sandbox.environments).map(([name, origins]) => [
    name,
    { ...origins, config: sandbox.config },
  ]);
  const faults = isGroup(deployment)
    ? findFaults({ ...sandbox, environments: Object.fromEntries(examples) }, deployment)
    : ["The deployment must be a group: { … }."];
  if (faults.length > 0) return { faults, shared: [], unnamed: [] };

  const { environments = {}, config, publicDomain } = deployment;
  const all = Object.values(environments).flatMap((own) =>
    findUnnamed({ publicDomain: sandbox.publicDomain, config: sandbox.config }, [
      { publicDomain, config },
      { config: own.config },
    ]),
  );
  return {
    faults: [
      ...Object.entries(environments).flatMap(([name, own]) => findOriginFaults(own, `environments.${name}`)),
      ...(isFixed ? [] : findHostFaults(environments, publicDomain ?? sandbox.publicDomain)),
    ],
    shared: findShared(deployment),
    unnamed: [...new Set(all)].filter((path) => !all.some((group) => path.startsWith(`${group}.`))),
  };
}

/** Ends the process with an explanation if the file isn't valid JSON. */
function readDeployment() {
  try {
    return readJson("deployment.json");
  } catch (error) {
    console.error(`${FILE} can't be read: ${error instanceof Error ? error.message : error}`);
    process.exit(1);
  }
}

const examine = () =>
  examineDeployment(readDeployment(), readJson("sandbox.json"), {
    isFixed: Boolean(process.env.VITE_ENVIRONMENT),
  });

/** Ends the process with an explanation if a build would ignore or misread what it is asked for. */
export function checkDeployment() {
  const { faults } = examine();
  const { VITE_ENVIRONMENT } = process.env;
  if (VITE_ENVIRONMENT && !ENVIRONMENTS.includes(VITE_ENVIRONMENT)) {
    faults.push(`There is no environment "${VITE_ENVIRONMENT}" for VITE_ENVIRONMENT. Use ${ENVIRONMENTS.join(", ")}.`);
  }
  if (faults.length === 0) return;
  console.error(`${faults.join("\n")}\n\nThe deployment is described in ${FILE}; docs/deployment.md explains it.`);
  process.exit(1);
}

/** Tells whoever deploys a build what it still expects of the sandbox. */
export function reportUnnamed() {
  const { environments = {} } = readDeployment();
  const { unnamed, shared } = examine();
  if (Object.keys(environments).length === 0) {
    console.log(`${FILE} names no environment yet, so this build only works with the sandbox.`);
  } else if (unnamed.length > 0) {
    console.log(`${FILE} leaves these out, so they have the sandbox's values:\n${unnamed.join(", ")}`);
  }
  if (shared.length > 0) {
    console.log(`Several environments share these services:\n${shared.join(", ")}`);
  }
}
