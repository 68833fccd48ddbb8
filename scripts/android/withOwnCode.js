const { copyFileSync, readdirSync } = require('node:fs');
const { join } = require('node:path');
const { CodeGenerator, withDangerousMod, withMainApplication } = require('expo/config-plugins');

const withSources = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/java/food/tarv/partner');
      const sources = readdirSync(__dirname).filter((name) => name.endsWith('.java'));
      for (const name of sources) copyFileSync(join(__dirname, name), join(folder, name));
      return project;
    },
  ]);

/** Adds the Java files of this folder to the app. */
module.exports = (config) =>
  withMainApplication(withSources(config), (project) => {
    project.modResults.contents = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      tag: 'ownCode',
      newSrc: '          add(AppPackage())',
      anchor: /PackageList\(this\)\.packages\.apply/,
      offset: 1,
      comment: '//',
    }).contents;
    return project;
  });
