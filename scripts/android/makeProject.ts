import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

const LINKED = ['package.json', 'app.config.js', 'src', 'scripts', 'node_modules'];
const QUIET = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };
const MAIN = 'android/app/src/main';
const MANIFEST = 'AndroidManifest.xml';

type Environment = Record<string, string>;

/** The native project that Gradle would build, generated in a separate folder. */
export class AndroidProject {
  private readonly folder: string;

  /** `app` overrides members of app.json. */
  constructor(name: string, app: object = {}) {
    this.folder = resolve('.cache/android-projects', name);
    rmSync(this.folder, { recursive: true, force: true });
    mkdirSync(this.folder, { recursive: true });
    for (const path of LINKED) symlinkSync(resolve(path), join(this.folder, path));
    const { expo } = JSON.parse(readFileSync('app.json', 'utf8'));
    writeFileSync(join(this.folder, 'app.json'), JSON.stringify({ expo: { ...expo, ...app } }));
  }

  /** Runs `expo prebuild`. Returns its output if it failed, otherwise an empty string. */
  generate(env: Environment) {
    return this.run(['node_modules/expo/bin/cli', 'prebuild', '--platform', 'android', '--no-install'], env);
  }

  /** The configuration that the app can read. Gradle generates it with each build. */
  readAppConfig(env: Environment) {
    const complaint = this.run(['node_modules/expo-constants/scripts/getAppConfig.js', this.folder, this.folder], env);
    return complaint ? { complaint } : JSON.parse(readFileSync(join(this.folder, 'app.config'), 'utf8'));
  }

  /** Generates the configuration that is published with an update. Returns its output if it failed. */
  publish(env: Environment) {
    return this.run(['node_modules/expo/bin/cli', 'config', '--type', 'public', '--json'], env);
  }

  /** The permissions that Gradle would merge from this project and the packages that it links. */
  listPermissions() {
    const manifests = this.listPackages().map((folder) => join(folder, 'src/main/AndroidManifest.xml'));
    const texts = [...manifests.filter(existsSync).map((path) => readFileSync(path, 'utf8')), this.readMain(MANIFEST)];
    const entries = texts.flatMap((text) => [
      ...text.matchAll(/<uses-permission[^>]*"android\.permission\.(\w+)"[^>]*>/g),
    ]);
    const blocked = entries.filter(([entry]) => entry.includes('tools:node="remove"')).map(([, name]) => name);
    return [...new Set(entries.map(([, name]) => name))].filter((name) => !blocked.includes(name)).sort();
  }

  readMain(path: string) {
    return readFileSync(join(this.folder, MAIN, path), 'utf8');
  }

  list(folder: string) {
    return readdirSync(join(this.folder, MAIN, folder));
  }

  /** The Android folders of all packages that are linked into the app. */
  private listPackages(): string[] {
    const runAutolinking = (command: string) => {
      const args = ['node_modules/expo-modules-autolinking/bin/expo-modules-autolinking', command];
      const { stdout } = spawnSync(process.execPath, [...args, '--platform', 'android', '--json'], {
        encoding: 'utf8',
      });
      return JSON.parse(stdout);
    };
    const ofExpo: { path: string }[] = Object.values(runAutolinking('search'));
    const others: { root: string }[] = Object.values(runAutolinking('react-native-config').dependencies);
    return [...ofExpo.map(({ path }) => path), ...others.map(({ root }) => root)].map((path) => join(path, 'android'));
  }

  private run(args: string[], env: Environment) {
    const { API_URL_SUFFIX: _, ...own } = process.env;
    const options = { cwd: this.folder, env: { ...own, ...QUIET, ...env }, encoding: 'utf8' } as const;
    const { status, stdout, stderr } = spawnSync(process.execPath, args, options);
    return status === 0 ? '' : stdout + stderr;
  }
}
