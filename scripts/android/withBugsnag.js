const { AndroidConfig, CodeGenerator, withAndroidManifest, withMainApplication } = require('expo/config-plugins');

/** Its JavaScript side refuses to start unless the native one was started with the app's process. */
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
