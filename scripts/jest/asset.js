// In logic tests a bundled file is only a number, as the bundler gives it on the device.
module.exports = 1;
