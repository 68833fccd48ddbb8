const { AndroidConfig, CodeGenerator, withAndroidManifest, withMainApplication } = require('expo/config-plugins');

/** Starts Bugsnag's native part with the app's process. Without that, its JavaScript part refuses to start. */
module.exports = (config, { apiKey }) => {
  if (!apiKey) return config;
  const withStart = withMainApplication(config, (project) => {
    project.modResults.contents = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      tag: 'bugsnag',
      newSrc: '    com.bugsnag.android.Bugsnag.start(this)',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '//',
    }).contents;
    return project;
  });
  return withAndroidManifest(withStart, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    AndroidConfig.Manifest.addMetaDataItemToMainApplication(application, 'com.bugsnag.android.API_KEY', apiKey);
    return project;
  });
};
