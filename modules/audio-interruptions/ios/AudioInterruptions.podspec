Pod::Spec.new do |s|
  s.name = 'AudioInterruptions'
  s.version = '1.0.0'
  s.summary = 'Reports when a call or another app interrupts the sound of a conversation'
  s.homepage = 'https://brimo.ai'
  s.author = 'Brimo'
  s.license = 'UNLICENSED'
  s.platforms = { :ios => '16.4' }
  s.swift_version = '5.9'
  s.source = { git: '' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '*.swift'
end
