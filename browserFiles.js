// What a browser fetches together. An installed application has everything, and the source simply imports
// what it needs. For browsers the bundler makes a file of whatever the same scenes need; what it can't know
// by itself, it is told here.
const path = require('node:path');

/** Modules that hand out what many others hold: whoever names something there needs only its holder. */
const counters = [
  {
    // i18n('Key'). Keys that are made of data are named nowhere, so their tables are always there.
    counter: 'app/foundation/i18n.ts',
    holder: /\/texts\/(?!words|spoken)/,
    held: /^ {2}(['"]?)(\S.*?)\1: /gm,
    named: /(?<=')[^'\n]+(?=')|(?<=")[^"\n]+(?=")/g,
  },
  {
    // import { Name } from '#/components/icons/Icons';
    counter: 'app/components/icons/Icons.ts',
    holder: /\/icons\/drawn\//,
    held: /(?<=^export const )\w+/gm,
    named: /\b[A-Z]\w+\b(?=[^;]*\/Icons';)/g,
  },
];

const namesIn = (module, pattern) =>
  [...module.getSource().toString().matchAll(pattern)].map((found) => found.at(-1));

/** Whoever fetches the one fetches the other. */
const bind = (module, other) =>
  module.dependencies.set(`beside ${other.path}`, {
    absolutePath: other.path,
    data: { name: other.path, data: { key: other.path, asyncType: null, locs: [] } },
  });
const bindAll = (modules) => {
  for (const [i, module] of modules.entries()) bind(module, modules.at(i - 1));
};

const isLater = ({ data }) => !!data.data.asyncType;

exports.planFiles = (graph, entryFile) => {
  const at = (file) => graph.dependencies.get(path.resolve(__dirname, file));
  const ours = [...graph.dependencies.values()].filter(({ path }) => /\/app\/.*\.tsx?$/.test(path));

  /** What has to be there before these modules can run. */
  const needsOf = (modules, found = new Set()) => {
    for (const module of modules) {
      if (!module || found.has(module)) continue;
      found.add(module);
      const imports = [...module.dependencies.values()].filter((one) => !isLater(one));
      needsOf(
        imports.map(({ absolutePath }) => at(absolutePath)),
        found,
      );
    }
    return found;
  };

  for (const { counter, holder, held, named } of counters) {
    const holders = new Map();
    for (const dependency of at(counter).dependencies.values()) {
      if (!holder.test(dependency.absolutePath)) continue;
      dependency.data.data.asyncType = 'weak';
      const module = at(dependency.absolutePath);
      for (const name of namesIn(module, held)) holders.set(name, module);
    }
    for (const module of ours) {
      if (path.dirname(module.path).endsWith('texts')) continue;
      for (const name of namesIn(module, named)) {
        if (holders.has(name)) bind(module, holders.get(name));
      }
    }
  }

  // The scenes of a domain come together. What several domains have in common comes as one file, in place
  // of dozens of crumbs, but for the large table of places: not everybody needs that.
  const start = needsOf([at(entryFile)]);
  const scenes = [...at('app/shell/scenes.ts').dependencies.values()]
    .filter(isLater)
    .map(({ absolutePath }) => at(absolutePath))
    .filter((scene) => !start.has(scene));
  const domainOf = (module) => path.relative(__dirname, module.path).split(path.sep)[1];
  const domains = Object.values(Object.groupBy(scenes, domainOf));
  const users = new Map();
  for (const domain of domains) {
    for (const module of needsOf(domain)) users.set(module, (users.get(module) ?? 0) + 1);
    bindAll(domain);
  }
  const places = at('app/location/LocationTable.ts');
  const isCommon = (module) => users.get(module) > 1 && !start.has(module);
  bindAll(ours.filter((module) => isCommon(module) && !needsOf([module]).has(places)));
};
